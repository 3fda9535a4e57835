import { onActivated, onBeforeUnmount, onDeactivated, shallowReactive } from 'vue'

export interface HeaderAction {
  /** Text of the button; an empty text hides it. By default the route's `rightTitle`. */
  title?: () => string
  run: () => void
  /** Shows a red dot: there is something new. */
  dot?: () => boolean
}

type Side = 'left' | 'right'
type Given = HeaderAction & { place: number }
export const header = shallowReactive({ left: [] as Given[], right: [] as Given[] })

let places = 0
/** Adds a button to the header while the screen is visible. Buttons on one side keep the order of their calls. */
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
