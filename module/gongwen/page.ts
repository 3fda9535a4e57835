/*
 * Starts the document pages: registers the screens under their route names and opens `index` for
 * everybody. Only `Index` is imported directly; the others load when they are needed. Two routes
 * for choosing a signer share one component.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Spread over both detail screens. The value must stay the name of a registered screen.
 */
const backHome = { gobackurl: 'index' }

// One screen for two routes.
const selissued = () => import('./Selissued.vue')

openPage({
  name: 'gongwen',
  // Ignores the role, unlike a module with several home screens; differences between roles are not
  // settled here.
  home: () => 'index',
  openNotFound: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('fbrDetails', '公文详情', () => import('./FbrDetails.vue'), backHome),
    screen('fbrNBDetails', '公文详情', () => import('./FbrNBDetails.vue'), backHome),
    screen('entry', '收文录入', () => import('./Entry.vue')),
    screen('fbrDrafting', '内部文拟稿', () => import('./FbrDrafting.vue')),
    screen('instruction', '批示公文', () => import('./Instruction.vue')),
    screen('departuser', '选择承办人', () => import('./Departuser.vue')),
    screen('undertakeReport', '承办报告', () => import('./UndertakeReport.vue')),
    screen('review', '审核公文承办情况', () => import('./Review.vue')),
    screen('reviewFailed', '承办结果意见反馈', () => import('./ReviewFailed.vue')),
    screen('selissued', '选择签发人', selissued),
    screen('InternalReview', '内部公文审批', () => import('./InternalReview.vue')),
    screen('internalselissued', '选择签发人', selissued),
    screen('pointsoffice', '分办公文', () => import('./Pointsoffice.vue')),
    screen('reviewdetails', '查看公文承办情况', () => import('./Reviewdetails.vue')),
    screen('transit', '中转承办人', () => import('./Transit.vue')),
  ],
})
