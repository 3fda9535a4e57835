/*
 * Merges the setup, evaluation and outcome handlers into one service, and supplies the role codes
 * and to-do texts that go with it. A key present in two handler objects would silently take the
 * later one.
 */
import { Role } from '../../module/annualcheck/labels'
import type { AnnualCheckService } from '../../module/annualcheck/service'
import type { Handlers } from '../school/core'
import type { ToDos } from '../school/pages'
import type { Roles } from '../school/people'
import { evaluation } from './evaluation'
import { outcome } from './outcome'
import { setup } from './setup'

export const roles: Roles = {
  staff: '001',
  admin: Role.initiator,
  leader: Role.signer,
  signer: Role.leaderScorer,
  section: Role.voter,
}

export const todos: ToDos = {
  teacher: [[0, 'index', '本学年教师年度考核已进入自评阶段，请完成自我评价']],
  section: [[1, 'index', '本学年教师年度考核已进入自评阶段，请完成自我评价']],
}

export const service: Handlers<AnnualCheckService> = { ...setup, ...evaluation, ...outcome }
