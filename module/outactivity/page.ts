/*
 * Hands openPage the table of screens of this module; importing the file is enough to make that
 * call, and it exports nothing. Each screen has a route name, a title or a function that builds
 * one, a component and, for some, options. Index is imported with this file, while the other
 * components sit behind import() and load only when their function is called. Route names are
 * plain strings that gobackurl, redirect and the rows in roles.ts repeat, so renaming a route
 * means changing those places too.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { has, openPage, screen } from '../../frame/page'
import Index from './Index.vue'
import { Role } from './labels'

/**
 * Shared by the screens that go back to the index route; records copies it with a spread, so the
 * added options don't leak into it.
 */
const home = { gobackurl: 'index' }
/** Hidden from pupils, also from those with other roles. */
const records = (rightTitle: string, redirect: string) => ({
  ...home,
  rightTitle,
  redirect,
  // A function, so the role is looked up when it is called and not once while the table is built.
  isShowIconRight: () => !has(Role.pupil),
})
/**
 * The first call fixes the query field and the suffix, the second reads the route. With
 * className=A1 the title is "A1(考勤)"; without the field ?? puts in an empty string and "(考勤)"
 * remains.
 */
const titled =
  (field: string, what: string) =>
  ({ query }: RouteLocationNormalized) =>
    `${String(query[field] ?? '')}${what}`
/**
 * Four routes share this loader, the title and the options, so in this table only the route name
 * tells them apart.
 */
const activitylist = () => import('./Activitylist.vue')

openPage({
  name: 'outactivity',
  // Has to be the name of a screen listed below.
  home: () => 'index',
  search: true,
  backHomeWhenFro: true,
  routes: [
    screen('index', '首页', Index, { top: 'banner' }),
    screen('convention', '活动公约', () => import('./Convention.vue'), { isShowIconLeft: false }),

    screen('activitylist', '活动列表', activitylist, home),
    screen('activityclasslist', '活动列表', activitylist, home),
    screen('activityatttendlist', '活动列表', activitylist, home),
    screen('activityevaluationlist', '活动列表', activitylist, home),
    screen('audit', '活动审核', () => import('./Audit.vue'), records('审核记录', 'auditrecord')),
    screen('auditrecord', '审核记录', () => import('./Auditrecord.vue'), home),
    screen('classstudentattend', '学生考勤', () => import('./Classstudentattend.vue')),
    screen('attenddetail', '考勤信息', () => import('./Attenddetail.vue')),
    screen('evaluationdetail', '评价详情', () => import('./Evaluationdetail.vue')),
    screen('classmanager', '班级管理', () => import('./Classmanager.vue'), home),
    screen('classsetting', '编班设置', () => import('./Classsetting.vue'), { gobackurl: 'classmanager' }),
    screen('activitydetail', '活动详情', () => import('./Activitydetail.vue'), home),
    screen('teacherattend', '教师考勤', () => import('./Teacherattend.vue'), { gobackurl: 'activityatttendlist' }),
    screen('leadersearch', '专家列表', () => import('./Leadersearch.vue'), { gobackurl: 'audit' }),

    screen('addactivity', '活动申请', () => import('./Addactivity.vue'), records('申请记录', 'activityrecord')),
    screen('activityrecord', '申请记录', () => import('./Activityrecord.vue')),
    screen('applydetails', '申请详情', () => import('./Applydetails.vue')),
    screen('learning', '学具要求', () => import('./Learning.vue')),
    screen('chooseteacher', '拟选教师', () => import('./Chooseteacher.vue'), { gobackurl: 'addactivity' }),
    screen('departuser', '选择教师', () => import('./Departuser.vue')),
    screen('qualification', '资质条件', () => import('./Qualification.vue')),

    screen('newactivity', '最新活动', () => import('./Newactivity.vue'), home),
    screen('divideclass', '班级管理', () => import('./Divideclass.vue')),
    screen('classmember', '班级成员', () => import('./Classmember.vue')),
    screen('activityclass', '学生考勤', () => import('./Activityclass.vue')),
    screen('editattend', titled('className', '(考勤)'), () => import('./Editattend.vue')),
    screen('finalevaluation', '期末评价', () => import('./Finalevaluation.vue')),
    screen('myclass', '我的班级', () => import('./Myclass.vue')),
    screen('teachclassmember', '我的班级', () => import('./Teachclassmember.vue')),
    screen('classattend', '班级考勤', () => import('./Classattend.vue')),

    screen('votelist', '活动列表', () => import('./Votelist.vue'), home),
    screen('commentreply', '意见回复', () => import('./Commentreply.vue')),

    screen('studentnewactivity', '最新活动', () => import('./Studentnewactivity.vue'), home),
    screen('detail', '活动详情', () => import('./Detail.vue')),
    screen('myactivity', '我的活动', () => import('./Myactivity.vue')),
    screen('singleattend', titled('studentName', '考勤'), () => import('./Singleattend.vue')),
  ],
})
