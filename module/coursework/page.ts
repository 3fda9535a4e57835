/*
 * Opens the timetable pages, where the role decides between two start screens, one for
 * administrators and one for everybody else. Both are imported at once because either can come
 * first; the other screens are loaded through `import()` when needed. Most screens name the one
 * they lead back to, and the constants below hold the targets that several of them share.
 */
import { openPage, screen } from '../../frame/page'
import Adminindex from './Adminindex.vue'
import { Role } from './labels'
import HomeBar from './parts/HomeBar.vue'
import { timetable } from './store'
import Teacherindex from './Teacherindex.vue'

/**
 * Used as it is, or spread into a larger object where a screen also links to its records.
 */
const home = { gobackurl: 'teacherindex' }
/** For screens opened from the tabs below the timetables of classes. */
const arranged = { gobackurl: 'adminindex' }
/**
 * Leads back to the list of requests, whose own target is `adminindex`, so the way back from a
 * single request has two steps.
 */
const requests = { gobackurl: 'replaceclassrecord' }
/**
 * A function instead of a text, so that each call reads the store again and a term set later can
 * still appear. While the term is empty, the title is 课程表.
 */
const title = () => timetable.term || '课程表'

openPage({
  name: 'coursework',
  // Only a role equal to '002' starts on `adminindex`; any other value, such as '003' of a head
  // teacher, gives `teacherindex`. The codes differ between modules: in `course`, '002' is a
  // pupil, so `Role` has to come from this module's labels.
  home: (role) => (role === Role.admin ? 'adminindex' : 'teacherindex'),
  homes: ['teacherindex', 'adminindex'],
  footer: HomeBar,
  routes: [
    screen('teacherindex', title, Teacherindex),
    screen('adminindex', title, Adminindex),
    screen('festivalList', '节次列表', () => import('./FestivalList.vue')),
    screen('messagecenter', '消息中心', () => import('./Messagecenter.vue'), home),

    // Lesson swaps between two teachers.
    screen('adjustclassapply', '调课申请', () => import('./Adjustclassapply.vue'), {
      ...home,
      rightTitle: '调课记录',
      redirect: 'adjustclassapplyrecord',
    }),
    screen('adjustclassapplyrecord', '调课记录', () => import('./Adjustclassapplyrecord.vue'), home),
    screen('adjustclass', '调课请求', () => import('./Adjustclass.vue'), home),
    screen('adjustclassresult', '调课结果', () => import('./Adjustclassresult.vue'), home),
    screen('adjustclassrecord', '教师调课列表', () => import('./Adjustclassrecord.vue'), arranged),

    // Substitutes for the lessons of an absent teacher.
    screen('replaceclassapply', '代课申请', () => import('./Replaceclassapply.vue'), {
      ...home,
      rightTitle: '代课记录',
      redirect: 'replaceclassapplyrecord',
    }),
    screen('replaceclassapplyrecord', '代课记录', () => import('./Replaceclassapplyrecord.vue'), home),
    screen('replaceclassapplydetail', '代课详情', () => import('./Replaceclassapplydetail.vue'), {
      gobackurl: 'replaceclassapplyrecord',
    }),
    screen('replaceclassrecord', '代课请求列表', () => import('./Replaceclassrecord.vue'), arranged),
    screen('replaceclassdetail', '代课详情', () => import('./Replaceclassdetail.vue'), requests),
    screen('gearreplaceclass', '安排代课', () => import('./Gearreplaceclass.vue'), requests),
    screen('replaceclass', '代课列表', () => import('./Replaceclass.vue'), home),

    // Substitutes for a head teacher.
    screen('masterreplaceclassapply', '班主任代课申请', () => import('./Masterreplaceclassapply.vue'), {
      ...home,
      rightTitle: '申请记录',
      redirect: 'masterreplaceclassrecord',
    }),
    screen('masterreplaceclassrecord', '申请记录', () => import('./Masterreplaceclassrecord.vue'), home),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),
    screen('dealmasterclass', '班主任代课', () => import('./Dealmasterclass.vue'), { gobackurl: 'messagecenter' }),
    screen('masterclassdetail', '详情', () => import('./Masterclassdetail.vue'), home),
  ],
})
