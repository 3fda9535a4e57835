// A refused form shows the row that the refusal speaks of. The row is found by its label or placeholder, so screens
// need no code for it; when none fits, the toast alone says what is missing.

const plain = (text: string | null | undefined) => (text ?? '').replace(/[（(].*?[)）]|[\s：:*，。]/g, '')

/** How well a row fits a refusal such as "请选择开始时间": the length of what both name. */
function fit(row: Element, refusal: string) {
  const field = row.querySelector('input, textarea, [aria-placeholder]')
  const hints = [
    field?.getAttribute('placeholder') ?? field?.getAttribute('aria-placeholder'),
    row.querySelector('.placeholder')?.textContent,
  ]
  if (hints.some((hint) => plain(hint) === refusal)) return refusal.length
  const label = plain(
    (row.querySelector('.label, .van-field__label') ?? row.querySelector('.van-cell__title'))?.textContent,
  )
  if (label.length < 2) return 0
  if (refusal.includes(label)) return label.length
  // "请选择类型" speaks of "请假类型".
  const name = refusal.replace(/^请(先)?(输入|填写|选择|上传|添加)?|不能为空$/g, '')
  return name.length > 1 && label.includes(name) ? name.length : 0
}

const isFilled = (row: Element) =>
  Boolean(row.querySelector<HTMLInputElement>('input, textarea')?.value || row.querySelector('.text')?.textContent)

let release: (() => void) | undefined

/** Scrolls to the row that the refusal speaks of, and marks it until it is touched. */
export function pointOut(text: string) {
  release?.()
  const refusal = plain(text)
  const rows = [...document.querySelectorAll<HTMLElement>('.van-cell')].filter((row) => row.offsetParent)
  const fits = rows.map((row) => fit(row, refusal))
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
