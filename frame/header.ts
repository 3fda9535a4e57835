import { onBeforeUnmount, shallowReactive } from 'vue'

interface HeaderAction {
  /** Text of the action; an empty one hides it. Without it the route's `rightTitle` stands. */
  title?: () => string
  run: () => void
}

export const header = shallowReactive({ action: undefined as HeaderAction | undefined })

/** Gives the header's right-hand action to the screen on show. */
export function useHeaderAction(action: HeaderAction) {
  header.action = action
  onBeforeUnmount(() => {
    if (header.action === action) header.action = undefined
  })
}
