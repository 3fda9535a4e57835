import { onActivated, onBeforeUnmount, onDeactivated, shallowReactive } from 'vue'

export interface HeaderAction {
  /** Text of the action; an empty one hides it. Without it the route's `rightTitle` stands. */
  title?: () => string
  run: () => void
  /** There is something new behind it. */
  dot?: () => boolean
}

type Side = 'left' | 'right'
type Given = HeaderAction & { place: number }
export const header = shallowReactive({ left: [] as Given[], right: [] as Given[] })

let places = 0
/** Gives an action to the header while the screen is on show. Several on one side stand in their order. */
export function useHeaderAction(action: HeaderAction, side: Side = 'right') {
  const own = { ...action, place: (places += 1) }
  const others = () => header[side].filter((one) => one !== own)
  const give = () => (header[side] = [...others(), own].sort((a, b) => a.place - b.place))
  const takeBack = () => (header[side] = others())
  give()
  onActivated(give)
  onDeactivated(takeBack)
  onBeforeUnmount(takeBack)
}
