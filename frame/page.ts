import type { RouteRecordRaw } from 'vue-router'
import { notFound, screen, startPage } from './app'
import { applicationType, ClientType, isLogin, messengerKeys, readKey } from './keys'
import { moduleOf } from './modules'
import { ofRoute, opened, type OpenedPage, type PageRules } from './opened'
import SignInRedirect from './signin/SignInRedirect.vue'

export { screen } from './app'

interface PageDefinition extends PageRules {
  /** Its row in `moduleCatalog` gives title, port and keys. */
  name: string
  /** Returns the home route for the user's role value. */
  home: (role: string) => string
  routes: RouteRecordRaw[]
  /** Adds the notice search, which the home screen's search box opens. */
  search?: boolean
  /** The 404 screen needs no sign-in. */
  openNotFound?: boolean
}

/** The user's role in this page, such as "001" or "001,002". */
export const roleValue = () => readKey(opened.value.module?.roleKey ?? '')
/** Whether the user has this role. Settings such as `isShowIconRight` need a function: `() => has('002')`. */
export const has = (code: string) => roleValue().includes(code)

/** Starts a module page. Adds the routes that all pages have, such as the sign-in check. */
export function openPage({ name, home, routes, search, openNotFound, ...own }: PageDefinition) {
  const module = moduleOf(name)
  const page: OpenedPage = { ...own, name, module, home: () => home(readKey(module.roleKey)) }
  const bare = { top: 'none', authLogin: false } as const
  const frameRoutes = [
    { path: '/', redirect: '/redirect' },
    {
      path: '/redirect',
      name: 'redirect',
      component: SignInRedirect,
      meta: { nav: 'redirect', title: '登录', ...bare },
    },
    ...(module.QYPrefix
      ? [screen('authorizelogin', '授权登录', () => import('./signin/AuthorizeLogin.vue'), { ...bare, noBall: true })]
      : []),
    screen('floatingball', '悬浮球', () => import('./root/QuickSwitch.vue'), { top: 'none', noBall: true }),
    ...(search ? [screen('search', '', () => import('./notices/NoticeSearch.vue'), { top: 'none' })] : []),
  ]
  startPage(page, [...frameRoutes, ...routes, notFound({ authLogin: !openNotFound, isShowIconLeft: false })], (to) => {
    const needed = [module.tokenKey]
    if (module.QYPrefix && applicationType() === ClientType.officeMessenger)
      needed.push(messengerKeys(module.QYPrefix).authorizeToken)
    return (
      !ofRoute(to.meta.authLogin, to) ||
      needed.every(isLogin) || { path: '/redirect', query: { redirect: to.fullPath } }
    )
  })
}
