/*
 * Starts the page for teachers' achievements and registers its routes. Those for claims are
 * derived from `kinds`, so a new kind gets its routes from the table, though it also needs an
 * entry in `forms`. The 13 kinds give 13 form routes but only 8 record routes; `distinctList`
 * keeps a shared one from being registered twice. Approval screens take their titles from the
 * query.
 */
import { openPage, screen } from '../../frame/page'
import { distinctList, wordOf } from '../../frame/text'
import Index from './Index.vue'
import { kinds } from './kinds'

/**
 * Used in the title of `approvalcategory`: `typeName` 发表论文 with `status` 1 gives 发表论文(待审批). The
 * status is turned into text before the lookup.
 */
const listed = wordOf({ 1: '待审批', 2: '已审批' })

openPage({
  name: 'teachachieve',
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('morelist', '更多', () => import('./Morelist.vue')),

    // One form and one list serve all kinds of claims.
    ...kinds.map(({ form, title }) =>
      screen(form, title, () => import('./ClaimForm.vue'), { gobackurl: 'index', rightTitle: '申请记录' }),
    ),
    ...distinctList(kinds, 'records').map(({ records }) =>
      screen(records, '申请记录', () => import('./ClaimRecords.vue')),
    ),
    screen('departuser', '选择人员', () => import('./Departuser.vue')),

    screen('auditresult', '审核结果', () => import('./Auditresult.vue')),
    screen('resultlist', '审核结果记录', () => import('./Resultlist.vue')),
    screen('approvallist', '审批', () => import('./Approvallist.vue')),
    screen(
      'approvalcategory',
      ({ query }) => `${String(query.typeName ?? '')}(${listed(String(query.status))})`,
      () => import('./Approvalcategory.vue'),
    ),
    screen(
      'asubjectresearch',
      ({ query }) => String(query.title ?? ''),
      () => import('./Asubjectresearch.vue'),
    ),

    // Placeholder screens with fixed content. Nothing links to them.
    screen('desujets', '课题研究/参编书籍', () => import('./Desujets.vue')),
    screen('audit', '审核', () => import('./Audit.vue')),
    screen('dynamicdetails', '动态详情', () => import('./Dynamicdetails.vue')),
    screen('approvallist2', '审批', () => import('./Approvallist2.vue')),
    screen('hasapprouval', '已审批', () => import('./Hasapprouval.vue')),
    screen('norecord', '申请记录', () => import('./Norecord.vue'), { gobackurl: 'index' }),
  ],
})
