import { onActivated, onDeactivated, ref } from 'vue'

/** The time, second by second. It rests while its screen is left. */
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
