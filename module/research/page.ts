/*
 * Starts the research page and registers its routes. `Index` is imported directly and so loads
 * with the page, while the other screens are fetched by a dynamic import when their loader is
 * called. The route names are a contract with events.ts, whose `open`, `reading` and `records`
 * values refer to them, so a rename has to be made in both places.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

openPage({
  name: 'research',
  // Ignores roles and stored state: the start route is the same for everyone.
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('activityinit', '活动发起', () => import('./Activityinit.vue'), {
      gobackurl: 'index',
      rightTitle: '活动记录',
      redirect: 'actityrecord',
    }),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),
    screen('actityrecord', '活动记录', () => import('./Actityrecord.vue')),
    screen('activitydetails', '活动详情', () => import('./Activitydetails.vue')),
    screen('reading', '阅读情况', () => import('./Reading.vue')),
    screen('feedbacklist', '活动反馈', () => import('./Feedbacklist.vue')),
    screen('feedback', '活动反馈', () => import('./Feedback.vue')),
    screen('attendance', '出勤情况', () => import('./Attendance.vue')),
    screen('teacherattendance', '教师考勤', () => import('./Teacherattendance.vue')),
    screen('eventnotice', '活动通知', () => import('./Eventnotice.vue')),
    screen(
      'feeling',
      ({ query }) => (query.flag === '2' ? '意见建议' : '活动有感'),
      () => import('./Feeling.vue'),
      {
        gobackurl: 'index',
        rightTitle: '发表记录',
        redirect: 'feelingRecord',
      },
    ),
    screen('feelingRecord', '发表记录', () => import('./FeelingRecord.vue')),
    screen('opinion', '发表意见', () => import('./Opinion.vue')),
  ],
})
