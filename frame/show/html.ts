import DOMPurify from 'dompurify'
import { htmlDecode, safeAddress } from '../text'

const purify = DOMPurify(window)
purify.addHook('afterSanitizeAttributes', (element) => {
  const address = element.getAttribute('href')
  // The phone opens these links in other apps.
  if (address === null || /^(tel|mailto):/i.test(address)) return
  if (!safeAddress(address)) return element.removeAttribute('href')
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
})

// Under a strict security policy, Firefox empties the style attributes of inserted HTML. `applyStyles` needs their text.
purify.addHook('afterSanitizeAttributes', (element) => {
  const style = element.getAttribute('style')
  element.removeAttribute('style')
  element.removeAttribute('data-style')
  if (style) element.setAttribute('data-style', style)
})

/**
 * Cleans HTML from other users: keeps the formatting, removes scripts and everything else that could run. Styles only show
 * after `applyStyles`.
 */
export const cleanHtml = (html: string) =>
  purify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    // Foreign HTML must not use the client's own styles.
    FORBID_ATTR: ['class', 'id', 'name'],
  })

/** Applies the styles of inserted HTML: a strict security policy only lets a script set them. */
export function applyStyles(root: HTMLElement) {
  for (const element of root.querySelectorAll<HTMLElement>('[data-style]')) {
    element.style.cssText = element.getAttribute('data-style')!
    element.removeAttribute('data-style')
  }
}

const marks = 'p div br b strong i em u s h1 h2 h3 h4 h5 h6 ul ol li blockquote a table tbody tr td th'.split(' ')

/** Cleans pasted HTML: keeps paragraphs and basic formatting, removes styles and pictures. */
export const bareHtml = (html: string) =>
  purify.sanitize(html, { ALLOWED_TAGS: marks, ALLOWED_ATTR: ['href', 'colspan', 'rowspan'] })

const tags = /<\/?([a-z][a-z0-9]*)(?:\s+[a-z][^>]*)?\s*\/?>/gi
const isElement = (name: string) => !(document.createElement(name) instanceof HTMLUnknownElement)

/**
 * Returns the text if it was typed without an editor and only has line breaks; nothing for HTML. A "<" alone doesn't make
 * it HTML, because users also write addresses and remarks in angle brackets. There must be the name of an element.
 */
export const plainText = (html: string) =>
  [...html.matchAll(tags)].some(([, name]) => isElement(name!)) ? undefined : htmlDecode(html.replace(/</g, '&lt;'))
