import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

const back = { isShowIconLeft: true }

openPage({
  name: 'research',
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('activityinit', '活动发起', () => import('./Activityinit.vue'), {
      ...back,
      gobackurl: 'index',
      rightTitle: '活动记录',
      redirect: 'actityrecord',
    }),
    screen('departuser', '选择人员', () => import('./Departuser.vue'), back),
    screen('actityrecord', '活动记录', () => import('./Actityrecord.vue'), back),
    screen('activitydetails', '活动详情', () => import('./Activitydetails.vue'), back),
    screen('reading', '阅读情况', () => import('./Reading.vue'), back),
    screen('feedbacklist', '活动反馈', () => import('./Feedbacklist.vue'), back),
    screen('feedback', '活动反馈', () => import('./Feedback.vue'), back),
    screen('attendance', '出勤情况', () => import('./Attendance.vue'), back),
    screen('teacherattendance', '教师考勤', () => import('./Teacherattendance.vue'), back),
    screen('eventnotice', '活动通知', () => import('./Eventnotice.vue'), back),
    screen(
      'feeling',
      ({ query }) => (query.flag === '2' ? '意见建议' : '活动有感'),
      () => import('./Feeling.vue'),
      {
        ...back,
        gobackurl: 'index',
        rightTitle: '发表记录',
        redirect: 'feelingRecord',
      },
    ),
    screen('feelingRecord', '发表记录', () => import('./FeelingRecord.vue'), back),
    screen('opinion', '发表意见', () => import('./Opinion.vue'), back),
  ],
})
