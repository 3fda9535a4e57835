import DOMPurify from 'dompurify'
import { htmlDecode, safeAddress } from '../text'

const purify = DOMPurify(window)
purify.addHook('afterSanitizeAttributes', (element) => {
  const address = element.getAttribute('href')
  // The phone itself opens these, with its dialler or its mail.
  if (address === null || /^(tel|mailto):/i.test(address)) return
  if (!safeAddress(address)) return element.removeAttribute('href')
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
})

/** HTML that others wrote, with its formatting and without all that could act. */
export const cleanHtml = (html: string) =>
  purify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    // The client's own classes and ids are not for borrowing.
    FORBID_ATTR: ['class', 'id', 'name'],
  })

/** Applies the style attributes of inserted HTML: a strict security policy ignores them until a script sets them. */
export function applyStyles(root: HTMLElement) {
  for (const element of root.querySelectorAll<HTMLElement>('[style]'))
    element.style.cssText = element.getAttribute('style')!
}

const marks = 'p div br b strong i em u s h1 h2 h3 h4 h5 h6 ul ol li blockquote a table tbody tr td th'.split(' ')

/** Paragraphs and marks alone, without looks and pictures: what is pasted into a text. */
export const bareHtml = (html: string) =>
  purify.sanitize(html, { ALLOWED_TAGS: marks, ALLOWED_ATTR: ['href', 'colspan', 'rowspan'] })

const tags = /<\/?([a-z][a-z0-9]*)(?:\s+[a-z][^>]*)?\s*\/?>/gi
const isElement = (name: string) => !(document.createElement(name) instanceof HTMLUnknownElement)

/**
 * The text of what was typed without an editor, where line breaks are all the formatting there is; nothing for HTML.
 * What stands between "<" and ">" may be an address or a remark: only the name of an element makes it HTML.
 */
export const plainText = (html: string) =>
  [...html.matchAll(tags)].some(([, name]) => isElement(name!)) ? undefined : htmlDecode(html.replace(/</g, '&lt;'))
