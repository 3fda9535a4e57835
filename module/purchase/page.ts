/*
 * Opens the purchase pages on the index screen and lists their routes. Only the index component is
 * imported up front; the other screens come through dynamic imports, so their code is fetched when
 * it is needed.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Shared by the screens that name the index as their `gobackurl`. The cart spreads it to add
 * options of its own and so leaves this object unchanged for the others.
 */
const home = { gobackurl: 'index' }

openPage({
  name: 'purchase',
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('msgcenter', '消息中心', () => import('./Msgcenter.vue'), home),

    screen('shoppingcart', '采购车', () => import('./Shoppingcart.vue'), {
      ...home,
      rightTitle: '申请记录',
      redirect: 'applyrecord',
    }),
    screen('purchaseapply', '采购申请', () => import('./Purchaseapply.vue')),
    screen('applyrecord', '申请记录', () => import('./Applyrecord.vue')),
    screen('approvalresult', '申批结果', () => import('./Approvalresult.vue'), home),
    screen('goodspurchase', '物品购置', () => import('./Goodspurchase.vue'), home),
    screen('approvaldetails', '申请进度', () => import('./Approvaldetails.vue')),

    screen('approval', '审批', () => import('./Approval.vue'), home),
    screen('handleapproval', '处理审批', () => import('./Handleapproval.vue'), { gobackurl: 'approval' }),
    screen('disagreeremark', '不同意原因', () => import('./Disagreeremark.vue')),

    screen('purchasestorage', '采购入库', () => import('./Purchasestorage.vue'), home),
    screen('projectdetails', '项目详情', () => import('./Projectdetails.vue')),
  ],
})
