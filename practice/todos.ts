import { moduleOf } from '../frame/modules'
import type { ToDoRow } from '../frame/passport'
import { moment } from './core'

/**
 * The order of the lines matters as well as their fields, since a row's number and time come from
 * its position after filtering and shift when a page is missing. The fourth line kept has index 3,
 * so it gets Id 4, hour 17 - 3 = 14 and minute 10 + 21 = 31. `daysAgo` is negated before it goes
 * to `moment`.
 */
type Line = [page: string, screen: string, daysAgo: number, text: string]

/** What waits for whom, by account. */
// prettier-ignore
const lines: Record<string, Line[]> = {
  admin: [
    ['attend', 'auditList', 0, '唐嘉怡提交了事假申请（1天），请您审批'],
    ['gongwen', 'index', 0, '收到市教育局《关于开展校园安全大检查的通知》，请及时登记并送领导批示'],
    ['meeting', 'meetingNotice', 0, '您有一个新的会议通知：本周行政例会，请确认是否参加'],
    ['research', 'eventnotice', 0, '“整本书阅读教学”研讨活动将于明天下午开始'],
    ['reception', 'receivenotification', 1, '外校来访接待方案已下发，请查看您的工作安排'],
    ['attend', 'auditList', 1, '田晓东提交了补卡申请，请您审批'],
    ['attend', 'auditList', 1, '韩雪提交了病假申请（3天），请您审批'],
    ['meeting', 'meetingNotice', 2, '期中工作总结会的会议记录已经发布'],
    ['research', 'eventnotice', 2, '数学组集体备课活动邀请您参加'],
    ['gongwen', 'index', 2, '《关于组织教师参加信息技术培训的通知》已超过办理期限，请催办'],
    ['attend', 'auditList', 3, '冯子墨提交了外出培训申请（2天），请您审批'],
    ['attend', 'destroyList', 3, '许文静申请销假，请您审核'],
    ['reception', 'receivenotification', 4, '区教研员来校听课，请做好教室和设备准备'],
    ['meeting', 'meetingNotice', 4, '安全工作会议改期，请重新确认'],
    ['research', 'eventnotice', 5, '青年教师汇报课活动等待您的反馈'],
    ['gongwen', 'index', 5, '《校园网络安全管理办法》内部公文已签发'],
    ['attend', 'auditList', 6, '蒋正阳提交了婚假申请（10天），请您审批'],
    ['research', 'eventnotice', 7, '英语组同课异构活动等待您的反馈'],
    ['meeting', 'meetingNotice', 8, '教学常规检查部署会邀请您参加'],
    ['attend', 'auditList', 8, '余梦瑶提交了事假申请（半天），请您审批'],
    ['gongwen', 'index', 9, '《关于报送年度工作计划的通知》等待办理'],
    ['research', 'eventnotice', 10, '综合组主题教研活动将于下周举行'],
    ['attend', 'auditList', 11, '沈佳宜提交了补卡申请，请您审批'],
  ],
  leader: [
    ['gongwen', 'index', 0, '《关于开展校园安全大检查的通知》等待您批示'],
    ['attend', 'auditList', 0, '周敏提交了公出申请（1天），请您审批'],
    ['reception', 'receivenotification', 1, '兄弟学校来访，请您出席欢迎仪式'],
  ],
  teacher: [
    ['meeting', 'meetingNotice', 0, '您有一个新的会议通知：语文组例会'],
    ['research', 'eventnotice', 1, '“整本书阅读教学”研讨活动邀请您参加'],
  ],
}

/** A message opens a screen, so it waits only where that module exists. */
export const toDosOf = (account: string, pages: string[]): ToDoRow[] =>
  (lines[account] ?? [])
    .filter(([page]) => pages.includes(page))
    .map(([page, screen, daysAgo, Description], i) => ({
      Id: i + 1,
      LinkUrl: `${page}.html#/${screen}`,
      BusinessSystem: moduleOf(page).tile.text,
      CreateTime: moment(-daysAgo, `${17 - (i % 9)}:${10 + ((i * 7) % 50)}`),
      Description,
    }))
