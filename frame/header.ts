import { onActivated, onBeforeUnmount, onDeactivated, shallowReactive } from 'vue'

interface HeaderAction {
  /** Text of the action; an empty one hides it. Without it the route's `rightTitle` stands. */
  title?: () => string
  run: () => void
}

export const header = shallowReactive({ action: undefined as HeaderAction | undefined })

/** Gives the header's right-hand action to the screen on show. */
export function useHeaderAction(action: HeaderAction) {
  const give = () => {
    header.action = action
  }
  const takeBack = () => {
    if (header.action === action) header.action = undefined
  }
  give()
  onActivated(give)
  onDeactivated(takeBack)
  onBeforeUnmount(takeBack)
}
