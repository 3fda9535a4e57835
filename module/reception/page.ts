/*
 * Opens the reception pages on the index screen and lists their routes. Screens other than the
 * index are loaded by dynamic import. One screen, "statelist", serves all three confirmation
 * states and takes its title from the `flag` in the query: flag 1 gives "阅读状态", and an unknown
 * flag gives an empty title.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'
import { stateKind } from './labels'

// The names "reading", "luoshi" and "jiuwei" must match the routes in `stateKinds`, because the
// state lists open their screens by those names.
openPage({
  name: 'reception',
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('plan', '接待方案', () => import('./Plan.vue'), {
      gobackurl: 'index',
      rightTitle: '接待记录',
      redirect: 'planrecord',
    }),
    screen('planrecord', '接待记录', () => import('./Planrecord.vue')),
    screen('receptionist', '接待人员', () => import('./Receptionist.vue')),
    screen('reading', '阅读情况', () => import('./Reading.vue')),
    screen('luoshi', '落实情况', () => import('./Luoshi.vue')),
    screen('jiuwei', '就位情况', () => import('./Jiuwei.vue')),
    screen('jobevaluation', '工作评价', () => import('./Jobevaluation.vue')),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),
    screen(
      'statelist',
      ({ query }) => stateKind(query.flag)?.title ?? '',
      () => import('./Statelist.vue'),
      {
        gobackurl: 'index',
      },
    ),
    screen('message', '消息提醒', () => import('./Message.vue')),
    screen('receivenotification', '接待通知', () => import('./Receivenotification.vue')),
    screen('informdetails', '通知详情', () => import('./Informdetails.vue')),
    screen('evaluation', '评价查看', () => import('./Evaluation.vue')),
  ],
})
