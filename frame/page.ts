import type { RouteRecordRaw } from 'vue-router'
import { notFound, screen, startPage } from './app'
import { applicationType, ClientType, isLogin, messengerKeys, readKey } from './keys'
import { moduleOf } from './modules'
import { ofRoute, opened, type OpenedPage, type PageRules } from './opened'
import SignInRedirect from './signin/SignInRedirect.vue'

export { screen } from './app'

export interface PageDefinition extends PageRules {
  /** Its row in `moduleCatalog` gives title, port and keys. */
  name: string
  /** The home route; may look at the role value. */
  home: (role: string) => string
  routes: RouteRecordRaw[]
  /** The notice search, opened from the home screen's search box. */
  search?: boolean
  /** The 404 screen opens without sign-in. */
  openNotFound?: boolean
}

export const roleValue = () => readKey(opened.value.module?.roleKey ?? '')
/** A test of the user's role in this module, for header actions and routes. */
export const has = (code: string) => () => roleValue().includes(code)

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
  startPage(page, [...frameRoutes, ...routes, notFound(!openNotFound)], (to) => {
    const needed = [module.tokenKey]
    if (module.QYPrefix && applicationType() === ClientType.officeMessenger)
      needed.push(messengerKeys(module.QYPrefix).authorizeToken)
    return (
      !ofRoute(to.meta.authLogin, to) ||
      needed.every(isLogin) || { path: '/redirect', query: { redirect: to.fullPath } }
    )
  })
}
