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

/** How well a row matches the name in the toast; 0 if it doesn't. */
function fit(row: Element, missing: string) {
  const field = fieldIn(row) ?? row.querySelector('[aria-placeholder]')
  const label = row.querySelector('.label, .van-field__label') ?? row.querySelector('.van-cell__title')
  const names = [
    label?.textContent,
    field?.getAttribute('placeholder') ?? field?.getAttribute('aria-placeholder'),
    row.querySelector('.placeholder')?.textContent,
  ].map(nameIn)
  const fits = names.map((name) => (missing.includes(name) ? name.length : commonEnd(name, missing)))
  return Math.max(...fits.map((length) => (length > 1 ? length : 0)))
}

const isFilled = (row: Element) => Boolean(fieldIn(row)?.value || row.querySelector('.text')?.textContent)

let release: (() => void) | undefined

/** Scrolls to the row that the toast names, and marks it until the user touches it. */
export function pointOut(text: string) {
  release?.()
  const missing = nameIn(text)
  const rows = [...document.querySelectorAll<HTMLElement>('.van-cell')].filter((row) => row.offsetParent)
  const fits = rows.map((row) => fit(row, missing))
  const best = Math.max(0, ...fits)
  const found = rows.filter((_, i) => best && fits[i] === best)
  const row = found.find((one) => !isFilled(one)) ?? found[0]
  if (!row) return
  // An open keyboard would cover the toast.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  row.dataset.missing = ''
  row.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  const events = ['pointerdown', 'focusin'] as const
  release = () => {
    delete row.dataset.missing
    for (const event of events) row.removeEventListener(event, release!)
    release = undefined
  }
  for (const event of events) row.addEventListener(event, release)
}
