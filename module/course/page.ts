/*
 * Opens the course pages from one table of screens, each given by a name, a title and a component.
 * Only the start screen is imported together with this code; the others are functions that call
 * `import()`, so their code is loaded when it is first needed. Screens refer to each other by
 * name: `gobackurl` and `redirect` repeat the first argument of another `screen` call, and
 * renaming a screen means changing these texts too.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

// Names, not titles, tell the screens apart: 课程详情 is the title of both `coursedetails` and
// `scheduledetails`. Upper and lower case must agree as well, as in `courseRecords`, which the
// `redirect` of `reviewcourse` repeats.
openPage({
  name: 'course',
  // The role is ignored, so everybody starts on `index`, which has to stay a name in `routes`.
  home: () => 'index',
  search: true,
  forget: ['IsStudent'],
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),

    screen('notice', '通知列表', () => import('./Notice.vue')),
    screen('news', '新闻快讯', () => import('./News.vue')),
    screen('details', '详情', () => import('./Details.vue')),
    screen('informationrelease', '发布信息', () => import('./Informationrelease.vue')),

    screen('applyclass', '申请开课', () => import('./Applyclass.vue'), {
      isShowIconLeft: false,
      gobackurl: 'index',
      rightTitle: '开课记录',
      redirect: 'applyclassrecord',
    }),
    screen('applyclassrecord', '开课记录', () => import('./Applyclassrecord.vue'), { gobackurl: 'index' }),
    screen('reviewcourse', '审核课程', () => import('./Reviewcourse.vue'), {
      gobackurl: 'index',
      rightTitle: '审核记录',
      redirect: 'courseRecords',
    }),
    screen('courseRecords', '课程审核记录', () => import('./CourseRecords.vue')),
    screen('coursedetails', '课程详情', () => import('./Coursedetails.vue')),
    screen('coursesetting', '课程设置', () => import('./Coursesetting.vue')),

    screen('schedule', '课程列表', () => import('./Schedule.vue'), { gobackurl: 'index' }),
    screen('scheduledetails', '课程详情', () => import('./Scheduledetails.vue')),
    screen('courseapplyrecord', '选课记录', () => import('./Courseapplyrecord.vue')),
    screen('studentselectionlist', '学生选课', () => import('./Studentselectionlist.vue'), { gobackurl: 'index' }),
    screen('studentselectiondetails', '课程学生列表', () => import('./Studentselectiondetails.vue'), {
      gobackurl: 'index',
    }),

    screen('exposerlist', '成果展示', () => import('./Exposerlist.vue'), {
      gobackurl: 'index',
      rightTitle: '新增成果展示',
      redirect: 'exposershow',
    }),
    screen('exposershow', '新增成果展示', () => import('./Exposershow.vue')),
    screen('zoom', '展示空间', () => import('./Zoom.vue')),

    screen('classattend', '课堂考勤', () => import('./Classattend.vue')),
    screen('assistantattend', '助教考勤', () => import('./Assistantattend.vue')),
    screen('attendance', '学生出勤', () => import('./Attendance.vue')),
    screen('attendancecheck', '出勤检查课程列表', () => import('./Attendancecheck.vue')),
    screen('attendancecheckdetails', '出勤检查详情', () => import('./Attendancecheckdetails.vue')),
    screen('attendRecords', '考勤记录', () => import('./AttendRecords.vue')),
    screen('finalevaluation', '期末评价', () => import('./Finalevaluation.vue')),
  ],
})
