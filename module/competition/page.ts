/*
 * Opens the scoring page with its three screens. `authLogin` judges the route it is given, while
 * `noBall` depends on the address with which the page was first loaded.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'
import { invited, wasInvited } from './invitation'

openPage({
  name: 'competition',
  home: () => 'index',
  routes: [
    screen('index', '首页', Index, { authLogin: ({ fullPath }) => !invited(fullPath), noBall: wasInvited }),
    screen('indextwo', '评分', () => import('./Indextwo.vue'), { noBall: wasInvited }),
    screen('createQRCode', '生成二维码', () => import('./CreateQRCode.vue'), { noBall: wasInvited }),
  ],
})
