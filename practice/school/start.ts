/*
 * Starts the practice school with the built client, then prints its addresses and the practice
 * accounts. PORT and HOST come from the environment; without HOST, openSchool's own default
 * applies.
 */
import { networkInterfaces } from 'node:os'
import { join } from 'node:path'
import { accounts, password } from './people'
import { openSchool } from './server'

const host = process.env.HOST
const { address } = await openSchool(
  join(import.meta.dirname, '../../dist-practice'),
  Number(process.env.PORT ?? 8080),
  host,
)

/** The addresses that other devices can open: that of the given host, or all addresses of this machine. */
function addresses() {
  if (!host) return [address]
  // Both wildcards listen on all interfaces but are no addresses to open, so real ones replace
  // them.
  const isEvery = host === '0.0.0.0' || host === '::'
  const own = Object.values(networkInterfaces()).flatMap((all = []) => all)
  const outside = own.filter(({ family, internal }) => family === 'IPv4' && !internal).map((one) => one.address)
  // A URL needs brackets around IPv6: `::1` becomes `[::1]`.
  const hosts = isEvery ? ['localhost', ...outside] : [host.includes(':') ? `[${host}]` : host]
  return hosts.map((name) => address.replace('localhost', name))
}

const lines = Object.entries(accounts).map(([name, [account, about]]) => `    ${account.padEnd(11)}${name}，${about}`)
console.log(`
  Quorvale 已启动：${addresses().join('  ')}

  练习账号（密码均为 ${password}）
${lines.join('\n')}
`)
