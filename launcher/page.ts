import { screen, startPage } from '../frame/app'
import { isLogin } from '../frame/keys'
import CheckSystem from './CheckSystem.vue'
import Login from './Login.vue'

const open = { authLogin: false }
const inner = { isShowIconLeft: true }

startPage(
  { name: 'index', home: () => 'login', titled: true },
  [
    { path: '/', redirect: '/login' },
    screen('login', '登录', Login, { ...open, top: 'none' }),
    screen('checkSystem', '我', CheckSystem, { rightTitle: '退出' }),
    screen('checkSystem2', '我', () => import('./CheckSystem2.vue'), { rightTitle: '退出' }),
    screen('editSystem', '应用编辑', () => import('./EditSystem.vue'), { ...inner, gobackurl: 'checkSystem' }),
    screen('changePwd', '修改密码', () => import('./ChangePwd.vue'), inner),
    screen('findPwd', '忘记密码', () => import('./FindPwd.vue'), { ...open, ...inner }),
    screen('connect', '抱歉，出错了', () => import('./Connect.vue'), open),
    screen('todolist', '待办消息', () => import('./Todolist.vue'), inner),
    screen('changeEmail', '修改邮箱', () => import('./ChangeEmail.vue'), inner),
    screen('noticeDetails', '详情', () => import('./NoticeDetails.vue'), inner),
    screen('protocol', '隐私协议', () => import('./Protocol.vue'), { ...open, ...inner }),
  ],
  (to) => !to.meta.authLogin || isLogin('Login_TOKEN') || { name: 'login', query: { redirect: to.fullPath } },
)
