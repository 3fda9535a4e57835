import { ref } from 'vue'

/** The second tap of a hurried thumb is not meant for what the first one has opened: for a moment that takes none. */
export function useSettling() {
  const settling = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  function settle() {
    clearTimeout(timer)
    settling.value = true
    timer = setTimeout(() => (settling.value = false), 300)
  }
  return { settling, settle }
}
