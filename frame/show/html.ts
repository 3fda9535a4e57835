import DOMPurify from 'dompurify'
import { htmlDecode, safeAddress } from '../text'

const purify = DOMPurify(window)
purify.addHook('afterSanitizeAttributes', (element) => {
  if (!element.hasAttribute('href')) return
  if (!safeAddress(element.getAttribute('href'))) return element.removeAttribute('href')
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

const marks = 'p div br b strong i em u s h1 h2 h3 h4 h5 h6 ul ol li blockquote a table tbody tr td th'.split(' ')

/** Paragraphs and marks alone, without looks and pictures: what is pasted into a text. */
export const bareHtml = (html: string) =>
  purify.sanitize(html, { ALLOWED_TAGS: marks, ALLOWED_ATTR: ['href', 'colspan', 'rowspan'] })

/** The text of what was typed without an editor, where line breaks are all the formatting there is; else nothing. */
export const plainText = (html: string) =>
  /<[a-z/!][^>]*>/i.test(html) ? undefined : htmlDecode(html.replace(/</g, '&lt;'))
