import type { AnnualCheckService } from '../../module/annualcheck/service'
import type { Handlers } from '../school/core'
import type { ToDos } from '../school/pages'
import type { Roles } from '../school/people'
import { evaluation } from './evaluation'
import { outcome } from './outcome'
import { setup } from './setup'

export const roles: Roles = { staff: '001', admin: '003', leader: '005', signer: '006', section: '004' }

export const todos: ToDos = {
  teacher: [[0, 'index', '本学年教师年度考核已进入自评阶段，请完成自我评价']],
  section: [[1, 'index', '本学年教师年度考核已进入自评阶段，请完成自我评价']],
}

export const service: Handlers<AnnualCheckService> = { ...setup, ...evaluation, ...outcome }
