/*
 * Opens the teacher page with its table of screens, from notices and lunch to attendance,
 * incidents, substitution and class evaluation. Control starts in `openPage`, which gets the start
 * screen and the routes. `Index` is imported with the page, while the other screens sit behind
 * `import()` functions, so their code is requested only when such a function is called. Many
 * screens come in pairs: a form names its record list in `redirect`, and the list usually names
 * the form in `gobackurl`. Both hold screen names from this same table, so renaming a screen means
 * changing every entry that refers to it.
 */
import { getToken } from '../../frame/keys'
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Reads the token on each call instead of once at load, so a value stored after this module was
 * loaded still counts. The comparison is with the exact text 'true': a missing token or 'True'
 * gives false.
 */
const decidesOnSubstitutes = () => getToken('IsMiddayCheck') === 'true'

// Both approval screens for substitution carry the same `allow`, because the record list is a
// route of its own and a check on `daiBanApproval` alone would not cover it. Several screens, such
// as `apply` and `noticeDetail`, come from folders other than this one and set no `gobackurl`.
openPage({
  name: 'teacher',
  // The role plays no part here: every user starts on `index`, which has to stay the name of a
  // route below.
  home: () => 'index',
  search: true,
  openNotFound: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('noticeList', '通知公告', () => import('../lunch/NoticeList.vue'), { gobackurl: 'index' }),
    screen('noticeDetail', '通知详情', () => import('../../frame/notices/NoticeDetail.vue')),
    screen('recipe', '一周菜谱', () => import('../lunch/Recipe.vue'), { gobackurl: 'index' }),
    screen('classevDetail', '每日班级评比', () => import('../lunch/ClassevDetail.vue'), { gobackurl: 'index' }),

    screen('apply', '午餐申请', () => import('../lunch/Apply.vue'), {
      rightTitle: '申请记录',
      redirect: 'applyRecordList',
    }),
    screen('applyRecordList', '申请记录', () => import('../lunch/ApplyRecordList.vue')),
    screen('approvalWTApply', '审批午餐申请', () => import('./ApprovalWTApply.vue'), {
      gobackurl: 'index',
      rightTitle: '申请情况',
      redirect: 'approvalWTApplyRecords',
    }),
    screen('approvalWTApplyRecords', '午餐申请情况', () => import('./ApprovalWTApplyRecords.vue'), {
      gobackurl: 'approvalWTApply',
    }),

    screen('leave', '午餐请假', () => import('../lunch/Leave.vue'), {
      rightTitle: '请假记录',
      redirect: 'leaveRecordList',
    }),
    screen('leaveRecordList', '请假记录', () => import('../lunch/LeaveRecordList.vue')),
    screen('approvalLeave', '审批请假', () => import('./ApprovalLeave.vue'), {
      gobackurl: 'index',
      rightTitle: '请假记录',
      redirect: 'approvalLeaveRecords',
    }),
    screen('approvalLeaveRecords', '学生请假记录', () => import('./ApprovalLeaveRecords.vue'), {
      gobackurl: 'approvalLeave',
    }),

    screen('attendCheck', '出勤检查', () => import('./AttendCheck.vue'), { gobackurl: 'index' }),
    screen('dutyCheckReport', '值班情况报告', () => import('./DutyCheckReport.vue'), { gobackurl: 'index' }),
    screen('classCheckInfo', '班级考勤情况', () => import('./ClassCheckInfo.vue'), { gobackurl: 'index' }),

    screen('contactTeacher', '联系班主任', () => import('./ContactTeacher.vue'), {
      gobackurl: 'index',
      rightTitle: '联系记录',
      redirect: 'contactTeacherRecords',
    }),
    screen('contactTeacherRecords', '联系记录', () => import('./ContactTeacherRecords.vue'), {
      gobackurl: 'contactTeacher',
    }),
    screen('coupleBack', '班主任反馈', () => import('./CoupleBack.vue'), { gobackurl: 'index' }),

    screen('emergencyReport', '突发事件报告', () => import('./EmergencyReport.vue'), {
      gobackurl: 'index',
      rightTitle: '事件记录',
      redirect: 'eventLog',
    }),
    screen('eventLog', '事件记录', () => import('./EventLog.vue'), { gobackurl: 'emergencyReport' }),
    screen('emergencyFeedback', '突发事件反馈', () => import('./EmergencyFeedback.vue'), { gobackurl: 'index' }),

    screen('daiBanApply', '申请代班', () => import('./DaiBanApply.vue'), {
      gobackurl: 'index',
      rightTitle: '申请记录',
      redirect: 'daiBanApplyRecords',
    }),
    screen('daiBanApplyRecords', '代班申请记录', () => import('./DaiBanApplyRecords.vue'), {
      gobackurl: 'daiBanApply',
    }),
    screen('daiBanApproval', '审批代班', () => import('./DaiBanApproval.vue'), {
      gobackurl: 'index',
      rightTitle: '审核记录',
      redirect: 'daiBanApprovalRecords',
      allow: decidesOnSubstitutes,
    }),
    screen('daiBanApprovalRecords', '审核记录', () => import('./DaiBanApprovalRecords.vue'), {
      gobackurl: 'daiBanApproval',
      allow: decidesOnSubstitutes,
    }),
    screen('independDaiBanApply', '自主调班', () => import('./IndependDaiBanApply.vue'), {
      gobackurl: 'index',
      rightTitle: '调班记录',
      redirect: 'independDaiBanApplyRecords',
    }),
    screen('independDaiBanApplyRecords', '调班记录', () => import('./IndependDaiBanApplyRecords.vue'), {
      gobackurl: 'independDaiBanApply',
    }),

    screen('evaluateClass', '班级评价', () => import('./EvaluateClass.vue'), { gobackurl: 'index' }),
    screen('evaluate', '评价班级', () => import('./Evaluate.vue'), { gobackurl: 'evaluateClass' }),
  ],
})
