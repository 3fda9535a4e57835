/*
 * Opens the page for student clubs with one route table for administrators, tutors, pupils and
 * club officers. Several tasks have a separate route per role, such as `myLeague` and
 * `studentManageMyLeague`, and the table itself does not check who opens which. Only `Index` loads
 * with this module; the other components wait behind `import()` functions. Back and record links
 * are given as route names, and one back target is worked out from the user's role through
 * `manages`. Other code depends on these names too, since the club directory picks its next screen
 * by name.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'
import { manages } from './roles'

// Route names are also looked up at run time. `useClubTarget` takes `showpage` from the address
// and uses it if the router has a route of that name; otherwise it opens `status` for
// administrators and `singleAssnLook` for everyone else. Renaming a route can therefore send an
// old address to the fallback without an error, and those two names must stay. One component may
// serve several routes: `approveMember` and `memberApprove` both load `ApproveMember.vue` and
// differ in their back target, `myLeague` or `studentManageMyLeague`, so they cannot be merged
// without losing one way back.
openPage({
  name: 'league',
  // The same start screen is named for every role, so differences between administrators, tutors
  // and pupils have to be settled after `index` is chosen. The string must match a route name
  // below.
  home: () => 'index',
  search: true,
  openNotFound: true,
  forget: ['Sys_UserName', 'Sys_UserCode', 'Sys_DepartName'],
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),

    // Opening, approving and finding clubs.
    screen('create', '开设社团', () => import('./Create.vue'), { gobackurl: 'index' }),
    screen('assnReg', '社团注册', () => import('./AssnReg.vue'), {
      gobackurl: 'index',
      rightTitle: '注册记录',
      redirect: 'assnRegRecord',
    }),
    screen('chooseCoreMember', '选择核心成员', () => import('./ChooseCoreMember.vue')),
    screen('assnRegRecord', '社团注册记录', () => import('./AssnRegRecord.vue'), { gobackurl: 'assnReg' }),
    screen('approval', '社团审批', () => import('./Approval.vue'), {
      gobackurl: 'index',
      rightTitle: '审批记录',
      redirect: 'approvalRecord',
    }),
    screen('checkmain', '社团审批', () => import('./Checkmain.vue')),
    screen('approvalRecord', '社团审批记录', () => import('./ApprovalRecord.vue'), { gobackurl: 'approval' }),
    screen('allAssociations', '所有社团', () => import('./AllAssociations.vue'), { gobackurl: 'index' }),
    screen('sortDetails', '社团分类', () => import('./SortDetails.vue')),
    screen('status', '社团成员状态', () => import('./Status.vue')),
    screen('singleAssnLook', '社团详情', () => import('./SingleAssnLook.vue')),

    // The user's clubs and their members.
    screen('myLeague', '我的社团', () => import('./MyLeague.vue'), { gobackurl: 'index' }),
    screen('studentManageMyLeague', '我的社团', () => import('./StudentManageMyLeague.vue'), { gobackurl: 'index' }),
    screen('studentNormalMain', '我的社团', () => import('./StudentNormalMain.vue')),
    screen('memberAll', '全部成员', () => import('./MemberAll.vue')),
    screen('viewStatus', '全部成员', () => import('./ViewStatus.vue'), { gobackurl: 'myLeague' }),
    screen('studentManageMemberAll', '全部成员', () => import('./StudentManageMemberAll.vue'), {
      gobackurl: 'studentManageMyLeague',
    }),
    screen('approveMember', '成员审批', () => import('./ApproveMember.vue'), { gobackurl: 'myLeague' }),
    screen('memberApprove', '成员审批', () => import('./ApproveMember.vue'), { gobackurl: 'studentManageMyLeague' }),
    screen('memberManage', '成员管理', () => import('./MemberManage.vue'), { gobackurl: 'index' }),
    screen('studentMemberManage', '成员管理', () => import('./StudentMemberManage.vue')),
    screen('memberQuitRecord', '退团记录', () => import('./MemberQuitRecord.vue')),

    // Invitations.
    screen('targetedRecruit', '定向招募', () => import('./TargetedRecruit.vue'), { gobackurl: 'myLeague' }),
    screen('chooseGrade', '选择年级', () => import('./ChooseGrade.vue')),
    screen('chooseClass', '选择班级', () => import('./ChooseClass.vue')),
    screen('chooseStudent', '选择学生', () => import('./ChooseStudent.vue')),
    screen('recruitRecord', '招募记录', () => import('./RecruitRecord.vue')),
    screen('inviteMessage', '邀请消息', () => import('./InviteMessage.vue'), {
      rightTitle: '邀请记录',
      redirect: 'inviteRecord',
    }),
    screen('inviteRecord', '邀请记录', () => import('./InviteRecord.vue')),

    // Attendance.
    screen('studentAttendance', '成员考勤', () => import('./StudentAttendance.vue'), { gobackurl: 'index' }),
    screen('attendance', '出勤人数', () => import('./Attendance.vue'), { gobackurl: 'studentAttendance' }),
    screen('attendanceRecord', '考勤记录', () => import('./AttendanceRecord.vue'), { gobackurl: 'studentAttendance' }),
    screen('attendanceReport2', '考勤报告', () => import('./AttendanceReport2.vue'), { gobackurl: 'index' }),
    screen('attendanceReport', '考勤报告', () => import('./AttendanceReport.vue'), { gobackurl: 'attendanceReport2' }),

    // Grades at the end of a term.
    screen('studentManageFinalEvaluate', '期末评价', () => import('./StudentManageFinalEvaluate.vue')),
    screen('finalEvaluateRecord', '评价记录', () => import('./FinalEvaluateRecord.vue')),
    screen('finalEvaluate', '我的期末评价', () => import('./FinalEvaluate.vue'), {
      // Officers and ordinary members reach their own grades from different club screens, so no
      // fixed name fits both. Being a function, it reads the role when it is called, not when this
      // table is built. A role value with '003' and '004' makes `manages()` true and gives
      // `studentManageMyLeague`; one with '003' alone gives `studentNormalMain`. A tutor or
      // administrator who is neither president nor core member gets `studentNormalMain` as well,
      // because `manages()` looks for '004' and '005' only. Both names must remain in this table.
      gobackurl: () => (manages() ? 'studentManageMyLeague' : 'studentNormalMain'),
    }),
    screen('finalEvaluation', '期末评价', () => import('./FinalEvaluation.vue')),
    screen('outstandingMembers', '优秀团员比例设置', () => import('./OutstandingMembers.vue')),

    // Posts of clubs, and the school's notices about clubs.
    screen('publicDynamic', '发布动态', () => import('./PublicDynamic.vue'), { gobackurl: 'index' }),
    screen('dynamicList', '社团动态', () => import('./DynamicList.vue')),
    screen('singleAssnDynamicList', '社团动态', () => import('./SingleAssnDynamicList.vue')),
    screen('dynamicDetail', '动态详情', () => import('./DynamicDetail.vue')),
    screen('releaseNotice', '发布通知', () => import('./ReleaseNotice.vue'), { gobackurl: 'index' }),
    screen('afficheList', '通知公告', () => import('./AfficheList.vue')),
    screen('afficheDetail', '公告详情', () => import('./AfficheDetail.vue')),

    // Screens with sample content. No other screen opens them.
    screen('assnManage', '我的社团', () => import('./AssnManage.vue')),
    screen('classDetail', '社团列表', () => import('./ClassDetail.vue'), {
      rightTitle: '邀请消息',
      redirect: 'inviteMessage',
    }),
    screen('seachAll', '搜索社团', () => import('./SeachAll.vue'), {
      rightTitle: '邀请消息',
      redirect: 'inviteMessage',
    }),
    screen('assnDetail', '社团详情', () => import('./AssnDetail.vue')),
    screen('appointment', '任命社长', () => import('./Appointment.vue')),
    screen('memberCommission', '核心成员任命', () => import('./Appointment.vue')),
    screen('memberLeave', '考勤管理', () => import('./Appointment.vue')),
    screen('finalEvaluateNoRecord', '期末评价', () => import('./FinalEvaluateNoRecord.vue')),
  ],
})
