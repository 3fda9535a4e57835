/*
 * Starts the duty pages: registers the screens with their titles and header options and picks the
 * first screen by role. The two home screens are imported directly, while the others load through
 * `import()` when they are needed. `redirect`, `gobackurl` and the result of `home` are plain
 * screen names, so renaming a screen means changing them too.
 */
import { openPage, screen } from '../../frame/page'
import Adminindex from './Adminindex.vue'
import { Role } from './labels'
import Bars from './parts/Bars.vue'
import Teacherindex from './Teacherindex.vue'

/**
 * Shared by the two substitute request screens. Each adds its own `redirect`, because their
 * records are on different screens.
 */
const records = { rightTitle: '申请记录' }
/**
 * Spread first in `dutyreport`, so that options written after it would win.
 */
const top = { isShowIconLeft: false }

openPage({
  name: 'duty',
  // The teacher role wins over the officer role: "001,002" opens `teacherindex`, "002" or
  // "002,003" opens `adminindex`. A role value with neither code, such as "003" alone, falls
  // through to `teacherindex`.
  home: (role) => (role.includes(Role.officer) && !role.includes(Role.teacher) ? 'adminindex' : 'teacherindex'),
  homes: ['teacherindex', 'adminindex'],
  footer: Bars,
  routes: [
    screen('teacherindex', '值班表', Teacherindex, { rightTitle: '扫码签到' }),
    screen('adminindex', '值班表', Adminindex, { rightTitle: '签到名单' }),
    screen('dutyarrange', '值班安排', () => import('./Dutyarrange.vue')),

    screen('signlist', '签到名单', () => import('./Signlist.vue'), {
      rightTitle: '填写报告',
      redirect: 'writingreport',
    }),
    screen('message', '行政消息', () => import('./Message.vue'), top),

    screen('report', '值班报告', () => import('./Report.vue')),
    screen('dutyreport', '值班报告', () => import('./Dutyreport.vue'), {
      ...top,
      rightTitle: '报告记录',
      redirect: 'reportrecord',
    }),
    screen('writingreport', '填写报告', () => import('./Writingreport.vue'), {
      rightTitle: '报告记录',
      redirect: 'writerreportrecord',
    }),
    screen('reportrecord', '报告记录', () => import('./Reportrecord.vue')),
    screen('writerreportrecord', '报告记录', () => import('./Writerreportrecord.vue')),
    screen('dutycasereport', '值班情况报告', () => import('./Dutycasereport.vue')),

    screen('applydaiban', '申请代班', () => import('./Applydaiban.vue'), {
      gobackurl: 'teacherindex',
      ...records,
      redirect: 'applyrecord',
    }),
    screen('xzapplydaiban', '申请代班', () => import('./Xzapplydaiban.vue'), {
      gobackurl: 'adminindex',
      ...records,
      redirect: 'xzapplyrecord',
    }),
    screen('applyrecord', '申请记录', () => import('./Applyrecord.vue'), { gobackurl: 'applydaiban' }),
    screen('xzapplyrecord', '申请记录', () => import('./Xzapplyrecord.vue')),
    screen('daibanmsg', '代班消息', () => import('./Daibanmsg.vue')),
    screen('approvedaiban', '审批代班', () => import('./Approvedaiban.vue'), {
      rightTitle: '审批记录',
      redirect: 'approverecord',
    }),
    screen('approverecord', '审批记录', () => import('./Approverecord.vue')),
  ],
})
