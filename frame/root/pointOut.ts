// When a value is missing in a form, this marks its row. The row is found by comparing the toast with labels and
// placeholders, so screens need no code for it. If no row matches, only the toast is shown.

/** The name in a label, a placeholder or a toast: "开始时间" in "请选择开始时间". */
const nameIn = (text: string | null | undefined) =>
  (text ?? '').replace(/[（(].*?[)）]|[\s：:*，。]/g, '').replace(/^请?先?(输入|填写|选择|上传|添加)?|不能为空$/g, '')

/** Number of characters that both names have in common at the end, where the noun is. */
function commonEnd(a: string, b: string) {
  let length = 0
  while (length < Math.min(a.length, b.length) && a[a.length - 1 - length] === b[b.length - 1 - length]) length += 1
  return length
}

/** The field of a row, but not the file input of a photo beside it. */
const fieldIn = (row: Element) => row.querySelector<HTMLInputElement>('input:not([type=file]), textarea')

/** Whether a row shows a placeholder, radio buttons without a choice, or only the tile that adds people or photos. */
function isEmpty(row: Element) {
  if (row.querySelector('[type=radio]')) return !row.querySelector(':checked')
  const field = fieldIn(row)
  return field ? !field.value : Boolean(row.querySelector('.placeholder, .blank, li:only-child'))
}

const valueIn = (row: Element) => (isEmpty(row) ? '' : (fieldIn(row)?.value ?? row.textContent))

/** How well a row matches the name in the toast; 0 if it doesn't. A filled row matches only by its whole label. */
function fit(row: Element, missing: string) {
  const field = fieldIn(row) ?? row.querySelector('[aria-placeholder]')
  const hint =
    field?.getAttribute('placeholder') ??
    field?.getAttribute('aria-placeholder') ??
    row.querySelector('.placeholder')?.textContent
  const label = row.querySelector('.label, .van-field__label') ?? row.querySelector('.van-cell__title')
  const name = nameIn(label?.textContent || hint)
  const wholly = (one: string) => (missing.includes(one) ? one.length : 0)
  const fits = isEmpty(row) ? [name, nameIn(hint)].map((one) => wholly(one) || commonEnd(one, missing)) : [wholly(name)]
  return Math.max(...fits.map((length) => (length > 1 ? length : 0)))
}

let release: (() => void) | undefined

/** Scrolls to the row that the toast names, and marks it until the user touches it or its value is right. */
export function pointOut(text: string) {
  release?.()
  const missing = nameIn(text)
  const rows = [...document.querySelectorAll<HTMLElement>('.van-cell')].filter((row) => row.offsetParent)
  const fits = rows.map((row) => fit(row, missing))
  const best = Math.max(0, ...fits)
  const found = rows.filter((_, i) => best && fits[i] === best)
  // Of two filled rows, such as a start and an end, the second one is usually still to be changed.
  const row = found.find(isEmpty) ?? found[found.length - 1]
  if (!row) return
  // An open keyboard would cover the toast.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  row.dataset.missing = ''
  row.scrollIntoView({ block: 'nearest', behavior: 'smooth' })

  // Another row may mend the value: an end time also sets the length. A filled row may be wrong only beside another one.
  const watched = isEmpty(row) ? [row] : rows
  const shown = () => watched.map(valueIn).join()
  const before = shown()
  const check = () => shown() !== before && release?.()
  const changes = new MutationObserver(check)
  changes.observe(document.body, { childList: true, characterData: true, subtree: true })
  addEventListener('input', check)

  const touches = ['pointerdown', 'focusin'] as const
  release = () => {
    delete row.dataset.missing
    for (const touch of touches) row.removeEventListener(touch, release!)
    changes.disconnect()
    removeEventListener('input', check)
    release = undefined
  }
  for (const touch of touches) row.addEventListener(touch, release)
}
