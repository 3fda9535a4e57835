import { onActivated, onDeactivated, ref } from 'vue'

/** The current time, updated every second while the screen is visible. */
export function useNow() {
  const now = ref(new Date())
  const tick = () => (now.value = new Date())
  let timer: ReturnType<typeof setInterval> | undefined
  onActivated(() => {
    tick()
    timer = setInterval(tick, 1000)
  })
  onDeactivated(() => clearInterval(timer))
  return now
}
