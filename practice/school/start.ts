import { join } from 'node:path'
import { accounts, password } from './people'
import { openSchool } from './server'

const { address } = await openSchool(
  join(import.meta.dirname, '../../dist-practice'),
  Number(process.env.PORT ?? 8080),
  process.env.HOST,
)

const lines = Object.entries(accounts).map(([name, [account, about]]) => `    ${account.padEnd(11)}${name}，${about}`)
console.log(`
  Quorvale 已启动：${address}

  练习账号（密码均为 ${password}）
${lines.join('\n')}
`)
