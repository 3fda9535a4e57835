import { join } from 'node:path'
import { openSchool } from './server'

const { address } = await openSchool(join(import.meta.dirname, '../../dist-practice'), Number(process.env.PORT ?? 8080))

console.log(`
  Quorvale 已启动：${address}

  练习账号（密码均为 123456）
    admin     各模块管理员        leader    校长，负责审批
    teacher   教师                teacher2  教师
    signer    副校长，签发公文    section   语文组长
    student   学生
`)
