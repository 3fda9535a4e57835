import { shallowRef, type Component } from 'vue'
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { ModuleRow } from './modules'

/** A value, or a function that returns it for the current route. */
export type OfRoute<T> = T | ((route: RouteLocationNormalized) => T)
export const ofRoute = <T>(value: OfRoute<T> | undefined, route: RouteLocationNormalized) =>
  typeof value === 'function' ? (value as (route: RouteLocationNormalized) => T)(route) : value

export interface ScreenMeta {
  title?: OfRoute<string>
  /** Requires the sign-in. True by default. */
  authLogin?: OfRoute<boolean>
  /** Shows the back arrow. True by default, except on home screens. */
  isShowIconLeft?: boolean
  /** Route that the back arrow opens, past the screens in between. By default it goes one step back. */
  gobackurl?: OfRoute<string | undefined>
  /**
   * Text of the header's button. It opens `redirect` or runs the action that the screen passed to `useHeaderAction`.
   */
  rightTitle?: OfRoute<string>
  /**
   * Route that the header's button opens. Its back arrow returns here, even if it has a `gobackurl`, unless this screen has
   * no arrow itself.
   */
  redirect?: string
  /** Shows the header's button. True by default. */
  isShowIconRight?: OfRoute<boolean>
  /** Shows the school's name in place of the title, or no header. */
  top?: 'banner' | 'none'
  /** Hides the floating ball. */
  noBall?: OfRoute<boolean>
  /** Runs before the route opens: `false` opens the home route instead. */
  allow?: (
    to: RouteLocationNormalized,
    from: RouteLocationNormalized,
  ) => boolean | RouteLocationRaw | Promise<boolean | RouteLocationRaw>
}

declare module 'vue-router' {
  interface RouteMeta extends ScreenMeta {
    nav?: string
    /** Imports the screen if it isn't part of the page's first load. */
    code?: () => Promise<unknown>
  }
}

/** Settings of a page. */
export interface PageRules {
  /** The back arrow opens the home route when the query contains `fro`. */
  backHomeWhenFro?: boolean
  /** Further stored keys that a failed sign-in removes. */
  forget?: string[]
  /** Toast after a successful sign-in check. */
  welcome?: string
  /** All home screens, if they depend on the role. On them the phone's back button quits the app. */
  homes?: string[]
  /** Shown below all screens, such as a tab bar. It may hide itself on some. */
  footer?: Component
  /** How long a request may take, in ms. */
  timeOut?: number
}

export interface OpenedPage extends PageRules {
  name: string
  module?: ModuleRow
  home: () => string
  /** The document's title is that of the current route. */
  titled?: boolean
}

/** The page that is running. Set once, when it starts. */
export const opened = shallowRef<OpenedPage>({ name: 'index', home: () => 'login' })

export const isHome = (route: { name?: unknown }) =>
  (opened.value.homes ?? [opened.value.home()]).includes(String(route.name))
