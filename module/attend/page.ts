/*
 * Lists the screens of the attendance page with their titles, ways back and right-hand links, and
 * hands them to `openPage`. The clock screen, where the page starts, is imported outright; the
 * others load on demand. Screens refer to each other by name, as in the chain from `attendClock`
 * to `attendSet` to `attendSetLog`, so renaming one means changing each `redirect` and `gobackurl`
 * that points to it.
 */
import { has, openPage, screen } from '../../frame/page'
import AttendClock from './AttendClock.vue'
import { Role } from './labels'

/**
 * Passed on as a function, so the role is looked up when the check is called and not while this
 * module loads. The icon on the clock screen and the three settings screens share it.
 */
const setsRules = () => has(Role.ruleAdministrator)
const reviewsCancellations = () => has(Role.cancellationReviewer)

/**
 * Spread first into a screen's options, so that a key written after it wins. It is unrelated to
 * the `home` option of `openPage`.
 */
const home = { gobackurl: 'attendClock' }

openPage({
  name: 'attend',
  home: () => 'attendClock',
  routes: [
    screen('attendClock', '考勤打卡', AttendClock, {
      rightTitle: '设置',
      redirect: 'attendSet',
      isShowIconRight: setsRules,
    }),
    screen('attendReport', '考勤月报', () => import('./AttendReport.vue'), {
      ...home,
      rightTitle: '统计',
      redirect: 'statistics',
    }),
    screen('statistics', '统计', () => import('./Statistics.vue')),

    screen('applyFor', '请假申请', () => import('./ApplyFor.vue'), {
      ...home,
      rightTitle: '请假记录',
      redirect: 'applyForRecords',
    }),
    screen('applyForRecords', '请假记录', () => import('./ApplyForRecords.vue'), home),
    screen('cardApply', '补卡申请', () => import('./CardApply.vue'), {
      ...home,
      rightTitle: '补卡记录',
      redirect: 'cardApplyRecord',
    }),
    screen('cardApplyRecord', '补卡记录', () => import('./CardApplyRecord.vue'), home),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),

    screen('auditList', '审批列表', () => import('./AuditList.vue'), {
      ...home,
      rightTitle: '销假审核',
      redirect: 'destroyList',
      isShowIconRight: reviewsCancellations,
    }),
    screen('auditDetails', '审批详情', () => import('./AuditDetails.vue')),
    screen('addOpinion', '增加审批意见', () => import('./AddOpinion.vue')),
    screen('destroyList', '审批列表', () => import('./DestroyList.vue'), {
      gobackurl: 'auditList',
      rightTitle: '销假记录',
      redirect: 'destroyrecord',
      allow: reviewsCancellations,
    }),
    screen('destroyrecord', '销假审核记录', () => import('./Destroyrecord.vue'), {
      gobackurl: 'destroyList',
      allow: reviewsCancellations,
    }),

    screen('attendSet', '考勤设置', () => import('./AttendSet.vue'), {
      ...home,
      rightTitle: '设置记录',
      redirect: 'attendSetLog',
      allow: setsRules,
    }),
    screen('attendSetLog', '考勤设置记录', () => import('./AttendSetLog.vue'), {
      allow: setsRules,
    }),
    screen('addOfficeLocation', '添加办公地点', () => import('./AddOfficeLocation.vue'), {
      top: 'none',
      allow: setsRules,
    }),
  ],
})
