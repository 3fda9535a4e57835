/*
 * Starts the student page and registers its routes. Most screens come from the lunch module and
 * the notice detail from the shared frame, so a change to those components also reaches other
 * pages that use them. Apart from `Index`, screens load on demand, and `redirect` values have to
 * name routes of this list.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

openPage({
  name: 'student',
  // The start route is fixed and depends on no role.
  home: () => 'index',
  search: true,
  openNotFound: true,
  welcome: '登录成功',
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('apply', '午托申请', () => import('../lunch/Apply.vue'), {
      rightTitle: '申请记录',
      redirect: 'applyRecordList',
    }),
    screen('applyRecordList', '申请记录', () => import('../lunch/ApplyRecordList.vue')),
    screen('payVouchers', '上传缴费', () => import('./PayVouchers.vue')),
    screen('leave', '午托请假', () => import('../lunch/Leave.vue'), {
      rightTitle: '请假记录',
      redirect: 'leaveRecordList',
    }),
    screen('leaveRecordList', '请假记录', () => import('../lunch/LeaveRecordList.vue')),
    screen('noticeList', '通知公告', () => import('../lunch/NoticeList.vue')),
    screen('noticeDetail', '通知详情', () => import('../../frame/notices/NoticeDetail.vue')),
    screen('recipe', '一周菜谱', () => import('../lunch/Recipe.vue')),
    screen('classevDetail', '每日班级评比', () => import('../lunch/ClassevDetail.vue')),
  ],
})
