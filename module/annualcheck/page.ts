/*
 * Declares the screens of the yearly staff assessment and opens the module at `index`. Only
 * `Index` is imported directly; the other screens are loaded when they are opened, which keeps
 * them out of the first download. The options of a screen name its neighbours as text: `gobackurl`
 * holds the screen to go back to, and `redirect` stands beside `rightTitle` with the name of a
 * record screen, as from `initcheck` to `initcheckrecord`. A renamed screen therefore has to be
 * changed in these options too, since the compiler sees plain strings.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Shared by the screens whose way back is `index`, whichever screen led to them. `checkgroup`
 * names `initcheck` instead, as it belongs to the steps of a new assessment.
 */
const home = { gobackurl: 'index' }

openPage({
  name: 'annualcheck',
  // Has to match the name of a screen in `routes`, here the first one.
  home: () => 'index',
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),

    // A new assessment.
    screen('initcheck', '发起考核', () => import('./Initcheck.vue'), {
      ...home,
      rightTitle: '发起记录',
      redirect: 'initcheckrecord',
    }),
    screen('initcheckrecord', '发起记录', () => import('./Initcheckrecord.vue')),
    screen('settime', '考核时间设置', () => import('./Settime.vue')),
    screen('checkobject', '考核对象', () => import('./Checkobject.vue')),
    screen('personselect', '考核行政', () => import('./Personselect.vue')),
    screen('checkgroup', '选择组长', () => import('./Checkgroup.vue'), { gobackurl: 'initcheck' }),

    // The questionnaire, for the user's own evaluation and for scoring others.
    screen('userdetail', '基本信息', () => import('./Userdetail.vue'), home),
    screen('selfscore', '自我评价', () => import('./Selfscore.vue')),
    screen('evaluatescore', '评价打分', () => import('./Evaluatescore.vue'), home),
    screen('addevaluatescore', '签署意见', () => import('./Addevaluatescore.vue'), home),

    // Awards.
    screen('rewardapply', '奖项申报', () => import('./Rewardapply.vue'), {
      ...home,
      rightTitle: '申报记录',
      redirect: 'rewardapplyrecord',
    }),
    screen('rewardapplyrecord', '申报记录', () => import('./Rewardapplyrecord.vue'), home),
    screen('rewardchecklist', '申报审批', () => import('./Rewardchecklist.vue'), {
      ...home,
      rightTitle: '审批记录',
      redirect: 'rewardcheckrecord',
    }),
    screen('rewardcheckrecord', '审批记录', () => import('./Rewardcheckrecord.vue'), home),

    // Groups, school and vote.
    screen('teammutual', '小组互评', () => import('./Teammutual.vue')),
    screen('statisticaresult', '考核打分', () => import('./Statisticaresult.vue'), home),
    screen('groupleaderresult', '行政打分', () => import('./Groupleaderresult.vue'), home),
    screen('statisticalreport', '统计上报', () => import('./Statisticalreport.vue'), { rightTitle: '外推' }),
    screen('extrapolation', '外推', () => import('./Extrapolation.vue')),
    screen('schoolmutual', '全校评选', () => import('./Schoolmutual.vue')),
    screen('vote', '投票表决', () => import('./Vote.vue')),

    // Results.
    screen('publiclist', '公示名单', () => import('./Publiclist.vue'), { rightTitle: '考核结果' }),
    screen('feedback', '意见反馈', () => import('./Feedback.vue')),
    screen('checkresult', '考核结果', () => import('./Checkresult.vue')),
    screen('evaluateadministrative', '评价行政', () => import('./Evaluateadministrative.vue')),
    screen('finalsignature', '终审签字', () => import('./Finalsignature.vue')),

    // No screen links to these.
    screen('morelist', '更多', () => import('./Morelist.vue'), home),
    screen('mycheck', '我的考核', () => import('./Mycheck.vue'), home),
    screen('selfreport', '个人述职', () => import('./Selfreport.vue')),
  ],
})
