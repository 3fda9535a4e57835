/*
 * Starts the score pages, with one set of screens for teachers and one for pupils, and picks the
 * home screen by role. Only the two home screens are imported at once; the rest load on demand.
 * The title of `singlescore` comes from `SubjectName` in the query, with a fixed text if that is
 * absent or empty.
 */
import { openPage, screen } from '../../frame/page'
import { Role } from './labels'
import Studentindex from './Studentindex.vue'
import Teacherindex from './Teacherindex.vue'

openPage({
  name: 'examh5',
  // Compares the whole value, so only exactly "0" opens the pupil's home; an empty or unknown role
  // gets the teacher's.
  home: (role) => (role === Role.pupil ? 'studentindex' : 'teacherindex'),
  homes: ['studentindex', 'teacherindex'],
  search: true,
  openNotFound: true,
  routes: [
    screen('teacherindex', '教师首页', Teacherindex),
    screen(
      'singlescore',
      ({ query }) => String(query.SubjectName || '单科成绩'),
      () => import('./Singlescore.vue'),
    ),
    screen('enteringscore', '成绩录入', () => import('./Enteringscore.vue')),
    screen('personalcomparison', '个人纵向比较', () => import('./Personalcomparison.vue')),
    screen('studentcomparison', '学生纵向比较', () => import('./Studentcomparison.vue')),
    screen('semester', '评价信息', () => import('./Semester.vue')),
    screen('evaluation', '素质评价', () => import('./Evaluation.vue')),

    screen('studentindex', '学生首页', Studentindex, { top: 'banner' }),
    screen('singlescoresearch', '单科成绩查询', () => import('./Singlescoresearch.vue')),
    screen('multiplescores', '多科成绩查询', () => import('./Multiplescores.vue')),
    screen('mycomparison', '个人纵向查询', () => import('./Mycomparison.vue')),
    screen('evaluationsearch', '评价表查询', () => import('./Evaluationsearch.vue')),
    screen('notice', '通知', () => import('./Notice.vue')),
    screen('noticedetails', '通知详情', () => import('./Noticedetails.vue')),
  ],
})
