/*
 * Declares the launcher's screens and starts the page with a guard before them. The guard lets a
 * route pass if its `authLogin` is falsy or a login token is there; otherwise it opens `login` and
 * hands over the wanted path as `redirect`. The first two screens are imported directly, the
 * others when they are opened.
 */
import { notFound, screen, startPage } from '../frame/app'
import { isLogin } from '../frame/keys'
import CheckSystem from './CheckSystem.vue'
import Login from './Login.vue'

/**
 * `login` itself needs this, or the guard would redirect it to itself.
 */
const open = { authLogin: false }
const first = { isShowIconLeft: false }

startPage(
  { name: 'index', home: () => 'login', titled: true },
  [
    { path: '/', redirect: '/login' },
    screen('login', '登录', Login, { ...open, top: 'none' }),
    screen('checkSystem', '我', CheckSystem, { ...first, rightTitle: '退出' }),
    screen('checkSystem2', '我', () => import('./CheckSystem2.vue'), { ...first, rightTitle: '退出' }),
    screen('editSystem', '应用编辑', () => import('./EditSystem.vue'), { gobackurl: 'checkSystem' }),
    screen('changePwd', '修改密码', () => import('./ChangePwd.vue')),
    screen('findPwd', '忘记密码', () => import('./FindPwd.vue'), open),
    screen('connect', '抱歉，出错了', () => import('./Connect.vue'), { ...open, ...first }),
    screen('todolist', '待办消息', () => import('./Todolist.vue')),
    screen('changeEmail', '修改邮箱', () => import('./ChangeEmail.vue')),
    screen('noticeDetails', '详情', () => import('./NoticeDetails.vue')),
    screen('protocol', '隐私协议', () => import('./Protocol.vue'), open),
    notFound({ authLogin: false }),
  ],
  (to) => !to.meta.authLogin || isLogin('Login_TOKEN') || { name: 'login', query: { redirect: to.fullPath } },
)
