import { onActivated, onBeforeUnmount, onDeactivated, shallowReactive } from 'vue'

export interface HeaderAction {
  /** Text of the action; an empty one hides it. Without it the route's `rightTitle` stands. */
  title?: () => string
  run: () => void
  /** There is something new behind it. */
  dot?: () => boolean
}

type Side = 'left' | 'right'
export const header = shallowReactive({ left: [] as HeaderAction[], right: [] as HeaderAction[] })

/** Gives an action to the header while the screen is on show. Several on one side stand in their order. */
export function useHeaderAction(action: HeaderAction, side: Side = 'right') {
  const takeBack = () => (header[side] = header[side].filter((one) => one !== action))
  const give = () => (header[side] = [...takeBack(), action])
  give()
  onActivated(give)
  onDeactivated(takeBack)
  onBeforeUnmount(takeBack)
}
