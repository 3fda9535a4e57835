/*
 * Hands openPage the screens of the open class module as soon as it is imported. Index comes with
 * this file, the other components load through import() when their function is called. Screens for
 * applying and checking name their list of records in redirect, with rightTitle as its label. Both
 * redirect and gobackurl repeat route names as plain strings, so they have to change along with
 * the routes.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Spread into larger option objects or passed as it is. Screens without it, such as
 * coursedeclaration, set no route to go back to.
 */
const home = { gobackurl: 'index' }

openPage({
  name: 'public5',
  // Returns a route name, which has to be among the screens below.
  home: () => 'index',
  search: true,
  openNotFound: true,
  timeOut: 50000,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('hotclasslist', '热门公开课列表', () => import('./Hotclasslist.vue')),

    screen('applyclass', '我要上课', () => import('./Applyclass.vue'), {
      ...home,
      rightTitle: '申请记录',
      redirect: 'applyrecord',
    }),
    screen('addcourse', '添加公开课', () => import('./Addcourse.vue')),
    screen('applyrecord', '公开课申请记录', () => import('./Applyrecord.vue')),

    screen('listeningclass', '我要听课', () => import('./Listeningclass.vue'), home),
    screen('selectlisteningclass', '选择我要听课', () => import('./Selectlisteningclass.vue'), {
      isShowIconLeft: false,
    }),

    screen('evaluatecourse', '我要评课', () => import('./Evaluatecourse.vue')),
    screen('otherevaluatecourse', '他人评课', () => import('./Otherevaluatecourse.vue')),

    screen('coursecheck', '上课审核', () => import('./Coursecheck.vue'), {
      ...home,
      rightTitle: '审核记录',
      redirect: 'coursecheckrecord',
    }),
    screen('coursecheckrecord', '上课审核记录', () => import('./Coursecheckrecord.vue')),
    screen('outcoursecheck', '校外公开课审核', () => import('./Outcoursecheck.vue'), {
      ...home,
      rightTitle: '审核记录',
      redirect: 'outcoursecheckrecord',
    }),
    screen('outcoursecheckrecord', '校外公开课审核记录', () => import('./Outcoursecheckrecord.vue')),

    screen('attendance', '听课考勤', () => import('./Attendance.vue')),
    screen('attendancedetail', '听课考勤详情', () => import('./Attendancedetail.vue')),

    screen('coursedeclaration', '校外公开课申报', () => import('./Coursedeclaration.vue'), {
      rightTitle: '申报记录',
      redirect: 'declarationrecord',
    }),
    screen('declarationrecord', '申报记录', () => import('./Declarationrecord.vue')),
    screen('mystatistics', '我的统计', () => import('./Mystatistics.vue')),
  ],
})
