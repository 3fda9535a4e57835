import { shallowReactive } from 'vue'

/** What closes the sheets that are open, the last one first. */
export const openSheets = shallowReactive<(() => void)[]>([])
