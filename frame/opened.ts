import { shallowRef, type Component } from 'vue'
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { ModuleRow } from './modules'

/** A value, or what gives it for the route on show. */
export type OfRoute<T> = T | ((route: RouteLocationNormalized) => T)
export const ofRoute = <T>(value: OfRoute<T> | undefined, route: RouteLocationNormalized) =>
  typeof value === 'function' ? (value as (route: RouteLocationNormalized) => T)(route) : value

export interface ScreenMeta {
  title?: OfRoute<string>
  /** The route needs the page's token; true unless set otherwise. */
  authLogin?: OfRoute<boolean>
  /** The back arrow; there unless set otherwise, but on home screens. */
  isShowIconLeft?: boolean
  /** Where the back arrow leads; without it one step back. */
  gobackurl?: OfRoute<string | undefined>
  /** The header's right-hand action: its text, and the route that it opens or what the screen gave to `useHeaderAction`. */
  rightTitle?: OfRoute<string>
  redirect?: string
  isShowIconRight?: OfRoute<boolean>
  /** The school's name in place of the header, or nothing at all. */
  top?: 'banner' | 'none'
  /** The floating ball is left out. */
  noBall?: OfRoute<boolean>
  /** A test before the route opens: false leads to the home route. */
  allow?: (
    to: RouteLocationNormalized,
    from: RouteLocationNormalized,
  ) => boolean | RouteLocationRaw | Promise<boolean | RouteLocationRaw>
}

declare module 'vue-router' {
  interface RouteMeta extends ScreenMeta {
    nav?: string
    /** Imports the screen, where it is not part of the page's first load. */
    code?: () => Promise<unknown>
  }
}

/** What pages settle for themselves in the frame. */
export interface PageRules {
  /** Back leads to the home route when the query holds `fro`. */
  backHomeWhenFro?: boolean
  /** Further keys that a failed sign-in removes. */
  forget?: string[]
  /** Toast of a passed sign-in check. */
  welcome?: string
  /** All home screens, where they depend on the role: inside the app the phone's back button quits on them. */
  homes?: string[]
  /** Stands below the screens, such as a bar of tabs; decides by itself on which. */
  footer?: Component
  /** How long a request may take, in ms. */
  timeOut?: number
}

export interface OpenedPage extends PageRules {
  name: string
  module?: ModuleRow
  home: () => string
  /** The document's title follows the route. */
  titled?: boolean
}

/** The route that led to the screen on show. */
export const cameFrom = shallowRef<RouteLocationNormalized>()

/** The page that this load shows; set once, at its start. */
export const opened = shallowRef<OpenedPage>({ name: 'index', home: () => 'login' })

export const isHome = (route: { name?: unknown }) =>
  (opened.value.homes ?? [opened.value.home()]).includes(String(route.name))
