/*
 * Opens the page for assets with its list of screens. Only the start screen is imported directly;
 * the others are passed as functions that call `import()`, so their code isn't part of the first
 * load. Screens refer to one another by route name in `gobackurl` and `redirect`, so a renamed
 * route must be changed there too.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

/**
 * Spread into the options of screens that go back to the start screen. `changeRecords` takes it as
 * it is.
 */
const home = { gobackurl: 'index' }

// The title of `maintainRecords` is worked out from the query: `changeFlag` is text there, so it
// is compared with `'4'`, and other values give the title for repairs.
openPage({
  name: 'asset',
  home: () => 'index',
  search: true,
  backHomeWhenFro: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('assetRegister', '资产登记', () => import('./AssetRegister.vue'), {
      ...home,
      rightTitle: '登记记录',
      redirect: 'regRecords',
    }),
    screen('regRecords', '登记记录', () => import('./RegRecords.vue')),

    screen('assetManage', '资产管理', () => import('./AssetManage.vue'), {
      ...home,
      rightTitle: '变更记录',
      redirect: 'changeRecords',
    }),
    screen('assetChange', '资产变更', () => import('./AssetChange.vue'), { gobackurl: 'assetManage' }),
    screen('changeRecords', '变更记录', () => import('./ChangeRecords.vue'), home),

    screen('myAsset', '我的资产', () => import('./MyAsset.vue'), {
      ...home,
      rightTitle: '变更记录',
      redirect: 'myChangeRecords',
    }),
    screen('myAssetChange', '资产变更', () => import('./MyAssetChange.vue'), { gobackurl: 'myAsset' }),
    screen('myChangeRecords', '变更记录', () => import('./MyChangeRecords.vue'), { gobackurl: 'myAsset' }),
    screen('auditResult', '审核结果', () => import('./AuditResult.vue')),

    screen('approvalManage', '审批', () => import('./ApprovalManage.vue'), {
      ...home,
      rightTitle: '审批记录',
      redirect: 'approvalRecords',
    }),
    screen('approval', '审批', () => import('./Approval.vue'), { gobackurl: 'approvalManage' }),
    screen('approvalRecords', '审批记录', () => import('./ApprovalRecords.vue')),

    screen('annualCheck', '年度检查', () => import('./AnnualCheck.vue'), {
      ...home,
      rightTitle: '检查记录',
      redirect: 'annualCheckRecords',
    }),
    screen('annualCheckDetails', '年度检查', () => import('./AnnualCheckDetails.vue')),
    screen('annualCheckRecords', '检查记录', () => import('./AnnualCheckRecords.vue'), { gobackurl: 'annualCheck' }),
    screen(
      'maintainRecords',
      ({ query }) => (query.changeFlag === '4' ? '报废记录' : '报修记录'),
      () => import('./MaintainRecords.vue'),
    ),
    screen('annualReport', '年度检查报告', () => import('./AnnualReport.vue')),
  ],
})
