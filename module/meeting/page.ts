/*
 * Opens the meeting page with its table of screens. `Index` is imported directly and so loads with
 * the page, while the other screens are fetched by dynamic imports. The route names are shared
 * knowledge: `events.ts` and the `redirect` options here refer to them as plain text, so a renamed
 * route must be changed there too.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Spread into the options of several screens; the copies let some add a title and `redirect`
 * without changing the others.
 */
const backHome = { gobackurl: 'index' }

// The title of `manifester` depends on the query, whose values are texts: `'2'` gives 发表意见, and
// another or absent flag gives 发表感想.
openPage({
  name: 'meeting',
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('initMeeting', '发起会议', () => import('./InitMeeting.vue'), {
      ...backHome,
      rightTitle: '会议记录',
      redirect: 'meetingRecord',
    }),
    screen('attendance', '出勤情况', () => import('./Attendance.vue'), backHome),
    screen('teacherAttend', '教师考勤', () => import('./TeacherAttend.vue'), backHome),
    screen('approvalLeave', '审批请假', () => import('./ApprovalLeave.vue')),
    screen('meetingRecord', '会议记录', () => import('./MeetingRecord.vue')),
    screen('meetingRecordForFeedback', '会议记录', () => import('./MeetingRecordForFeedback.vue')),
    screen('meetingDetail', '会议详情', () => import('./MeetingDetail.vue')),
    screen('meetingStatistics', '会议统计', () => import('./MeetingStatistics.vue')),
    screen('meetingReading', '阅读情况', () => import('./MeetingReading.vue')),
    screen('meetingFeedback', '会议反馈', () => import('./MeetingFeedback.vue'), backHome),
    screen('recordQuery', '记录查询', () => import('./RecordQuery.vue')),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),
    screen('meetingNotice', '会议通知', () => import('./MeetingNotice.vue'), backHome),
    screen(
      'manifester',
      ({ query }) => (query.flag === '2' ? '发表意见' : '发表感想'),
      () => import('./Manifester.vue'),
      {
        ...backHome,
        rightTitle: '发表记录',
        redirect: 'manifesterRecord',
      },
    ),
    screen('manifesterRecord', '发表记录', () => import('./ManifesterRecord.vue')),
  ],
})
