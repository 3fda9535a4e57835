// A refused form shows the row that the refusal speaks of. The row is found by its label or placeholder, so screens
// need no code for it; when none fits, the toast alone says what is missing.

/** The name in a label, a placeholder or a refusal: "开始时间" in "请选择开始时间". */
const nameIn = (text: string | null | undefined) =>
  (text ?? '').replace(/[（(].*?[)）]|[\s：:*，。]/g, '').replace(/^请?先?(输入|填写|选择|上传|添加)?|不能为空$/g, '')

/** How many characters both names have in common at their end, where the noun stands. */
function commonEnd(a: string, b: string) {
  let length = 0
  while (length < Math.min(a.length, b.length) && a[a.length - 1 - length] === b[b.length - 1 - length]) length += 1
  return length
}

/** How well a row fits the name that a refusal speaks of; 0 when it doesn't. */
function fit(row: Element, missing: string) {
  const field = row.querySelector('input, textarea, [aria-placeholder]')
  const label = row.querySelector('.label, .van-field__label') ?? row.querySelector('.van-cell__title')
  const names = [
    label?.textContent,
    field?.getAttribute('placeholder') ?? field?.getAttribute('aria-placeholder'),
    row.querySelector('.placeholder')?.textContent,
  ].map(nameIn)
  const fits = names.map((name) => (missing.includes(name) ? name.length : commonEnd(name, missing)))
  return Math.max(...fits.map((length) => (length > 1 ? length : 0)))
}

const isFilled = (row: Element) =>
  Boolean(row.querySelector<HTMLInputElement>('input, textarea')?.value || row.querySelector('.text')?.textContent)

let release: (() => void) | undefined

/** Scrolls to the row that the refusal speaks of, and marks it until it is touched. */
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
