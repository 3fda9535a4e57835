/*
 * Opens the home-school page with its whole route table: notices and news, activity invitations,
 * the message centre, enquiries and certificates, volunteers, and leave requests. Each entry ties
 * a route name to a title and a component, and some add navigation options. `Index` and `Tips` are
 * imported directly and load together with this module, while the other components sit behind a
 * function around `import()` and load only when that function is called. Entries refer to one
 * another by route name in `gobackurl` and `redirect`, so the table has to stay consistent within
 * itself.
 */
import { openPage, screen } from '../../frame/page'
import Tips from '../../frame/show/Tips.vue'
import Index from './Index.vue'

// Route names are the keys here, and titles are not: '通知公告' heads `notice`, `schoolNotice` and
// `noticeApprovalList`. Renaming a route means changing each `gobackurl` and `redirect` that holds
// the old name. The back targets form chains: `activityInviteDetails` names `activityInvite`,
// which names `msgcenter`, which names `index`. A form and its record list can point at each
// other, as `addNews` does with `redirect: 'addNewsRecord'` while that record names `addNews` as
// its `gobackurl`. `noticeApproval` and `newsApproval` load the same `NoticeApproval.vue`, so a
// change to that component reaches both notices and news.
openPage({
  name: 'homeschool',
  // The returned string has to be the name of an entry in `routes`. It is constant, so the start
  // screen does not depend on the user's role; `index` itself names no `gobackurl`, because the
  // back chains end there.
  home: () => 'index',
  search: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),

    screen('notice', '通知公告', () => import('./Notice.vue')),
    screen('noticeDetails', '公告详情', () => import('./NoticeDetails.vue')),
    screen('newsFlash', '新闻快讯', () => import('./NewsFlash.vue')),
    screen('newsFlashDetails', '快讯详情', () => import('./NewsFlashDetails.vue')),
    // Nothing in the client opens these two, but links from elsewhere may.
    screen('schoolNotice', '通知公告', Tips),
    screen('schoolNewsFlash', '新闻快讯', Tips),

    screen('addNotice', '发布通告', () => import('./AddNotice.vue'), {
      gobackurl: 'index',
      rightTitle: '通告记录',
      redirect: 'addNoticeRecord',
    }),
    screen('addNoticeRecord', '发布记录', () => import('./AddNoticeRecord.vue'), { gobackurl: 'addNotice' }),
    screen('addNews', '新闻添加', () => import('./AddNews.vue'), {
      gobackurl: 'index',
      rightTitle: '新闻记录',
      redirect: 'addNewsRecord',
    }),
    screen('addNewsRecord', '发布记录', () => import('./AddNewsRecord.vue'), { gobackurl: 'addNews' }),
    screen('editNews', '修改', () => import('./EditNews.vue')),
    screen('newsNoticeDetails', '详情', () => import('./NewsNoticeDetails.vue')),

    screen('noticeApprovalList', '通知公告', () => import('./NoticeApprovalList.vue'), {
      rightTitle: '审批记录',
      redirect: 'noticeApprovalRecord',
    }),
    screen('noticeApprovalRecord', '公告审批记录', () => import('./NoticeApprovalRecord.vue')),
    screen('newsApprovalList', '新闻快讯', () => import('./NewsApprovalList.vue'), {
      rightTitle: '审批记录',
      redirect: 'newsApprovalRecord',
    }),
    screen('newsApprovalRecord', '新闻记录', () => import('./NewsApprovalRecord.vue')),
    screen('noticeApproval', '公告审批', () => import('./NoticeApproval.vue')),
    screen('newsApproval', '新闻审批', () => import('./NoticeApproval.vue')),
    screen('modifyOpinion', '修改意见', () => import('./ModifyOpinion.vue')),

    screen('schoolActivityInvite', '活动邀请', () => import('./SchoolActivityInvite.vue'), {
      gobackurl: 'index',
      rightTitle: '活动记录',
      redirect: 'schoolActivityInviteRecord',
    }),
    screen('gradeClassTab', '邀请对象', () => import('./GradeClassTab.vue')),
    screen('schoolActivityInviteRecord', '活动记录', () => import('./SchoolActivityInviteRecord.vue')),
    screen('activityDetails', '活动详情', () => import('./ActivityDetails.vue')),
    screen('invite', '邀请主题', () => import('./Invite.vue')),
    screen('inviteFeedback', '邀请反馈', () => import('./InviteFeedback.vue')),
    screen('inviteStatistics', '邀请情况统计', () => import('./InviteStatistics.vue')),

    screen('msgcenter', '消息中心', () => import('./Msgcenter.vue'), { gobackurl: 'index' }),
    screen('activityInvite', '活动邀请', () => import('./ActivityInvite.vue'), { gobackurl: 'msgcenter' }),
    screen('activityInviteDetails', '邀请详情', () => import('./ActivityInviteDetails.vue'), {
      gobackurl: 'activityInvite',
    }),
    screen('approvalNotice', '审批通知', () => import('./ApprovalNotice.vue')),
    screen('queryReply', '查询回复', () => import('./QueryReply.vue')),

    screen('consultingQuery', '咨询查询', () => import('./ConsultingQuery.vue'), {
      rightTitle: '咨询记录',
      redirect: 'consultingQueryRecord',
    }),
    screen('consultingQueryRecord', '咨询记录', () => import('./ConsultingQueryRecord.vue')),
    screen('consultingQueryDetails', '查询详情', () => import('./ConsultingQueryDetails.vue')),
    screen('childschedule', '孩子的课表', () => import('./Childschedule.vue')),
    screen('readingProof', '在读证明', () => import('./ReadingProof.vue')),
    screen('resultsProve', '成绩证明', () => import('./ResultsProve.vue')),
    screen('schoolQueryReply', '查询回复', () => import('./SchoolQueryReply.vue')),

    screen('applyVolunteer', '申请义工', () => import('./ApplyVolunteer.vue'), {
      rightTitle: '申请记录',
      redirect: 'applyVolunteerRecord',
    }),
    screen('applyVolunteerRecord', '申请记录', () => import('./ApplyVolunteerRecord.vue')),
    screen('shcoolVolunteerApproval', '义工审批', () => import('./ShcoolVolunteerApproval.vue'), {
      rightTitle: '审批记录',
      redirect: 'shcoolVolunteerApprovalRecord',
    }),
    screen('shcoolVolunteerApprovalRecord', '审批记录', () => import('./ShcoolVolunteerApprovalRecord.vue')),

    screen('attendapply', '请假申请', () => import('./Attendapply.vue'), {
      rightTitle: '请假记录',
      redirect: 'attendrecord',
    }),
    screen('attendrecord', '请假记录', () => import('./Attendrecord.vue')),
    screen('attendaudit', '请假审批', () => import('./Attendaudit.vue'), {
      rightTitle: '审批记录',
      redirect: 'attendauditrecord',
    }),
    screen('attendauditrecord', '审批记录', () => import('./Attendauditrecord.vue')),
  ],
})
