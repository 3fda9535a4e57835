import { computed } from 'vue'
import type { One } from '../answer'
import { useAsked, type AskOptions } from '../list/asked'

/** The one thing that a screen is about, for screens whose script needs it; else `LoadedThing` draws it. */
export function useThing<T>(load: () => One<T>, options: AskOptions = {}) {
  const asked = useAsked(load, options)
  return {
    ...asked,
    /** Nothing until it has come, null when there is none. */
    thing: computed(() => asked.answer.value && asked.answer.value.ReturnObject),
  }
}
