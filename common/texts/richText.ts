import { shallowRef, watchEffect } from 'vue'
import { escapeMarkup } from './escapeMarkup'

const elements =
  'p div span br hr h1 h2 h3 h4 h5 h6 blockquote pre code b strong i em u s del ins mark small sub sup ' +
  'ul ol li dl dt dd table caption colgroup col thead tbody tfoot tr th td img a'
const addresses = ['href', 'src']
const attributes = ['alt', 'title', 'width', 'height', 'align', 'colspan', 'rowspan', 'start']

const loadSanitizer = async () => {
  const { default: purify } = await import('dompurify')
  // A separate instance, so that the hook for links applies only here.
  const sanitizer = purify(window)
  sanitizer.addHook('afterSanitizeAttributes', (element) => {
    if (element.tagName !== 'A') return
    element.setAttribute('target', '_blank')
    element.setAttribute('rel', 'noopener noreferrer')
  })
  return sanitizer
}
let sanitizer: ReturnType<typeof loadSanitizer> | undefined

/** Elements that separate words. */
const wordBreaks = /<\/?(?:p|div|br|hr|h\d|li|dt|dd|tr|t[dh]|table|ul|ol|blockquote|pre)\b/gi

/** Returns the text of some markup on one line. The result is text, not markup: it isn't escaped. */
export function markupToText(markup: string): string {
  if (!/[<&]/.test(markup)) return markup.replace(/\s+/g, ' ').trim()
  const { body } = new DOMParser().parseFromString(markup.replace(wordBreaks, ' $&'), 'text/html')
  for (const code of body.querySelectorAll('script, style, template')) code.remove()
  return body.textContent.replace(/\s+/g, ' ').trim()
}

/**
 * Sanitizes markup from a back end. Only text, lists, tables, pictures and `http(s)` links remain: nothing that could run code,
 * request input or cover the screen.
 */
export async function cleanMarkup(markup: string): Promise<string> {
  try {
    sanitizer ??= loadSanitizer()
    return (await sanitizer).sanitize(markup, {
      ALLOWED_TAGS: elements.split(' '),
      ALLOWED_ATTR: [...addresses, ...attributes],
      ALLOWED_URI_REGEXP: /^https?:\/\//i,
      ADD_URI_SAFE_ATTR: attributes,
      ALLOW_ARIA_ATTR: false,
      ALLOW_DATA_ATTR: false,
    })
  } catch {
    sanitizer = undefined
    return escapeMarkup(markupToText(markup)) // the sanitizer couldn't be loaded
  }
}

/** Loads the sanitizer, so that a list doesn't jump when its texts appear. */
export const preloadSanitizer = (): Promise<unknown> => cleanMarkup('')

/** Returns sanitized markup for `v-html`. */
export function useRichText(markup: () => string | null | undefined) {
  const clean = shallowRef('')
  watchEffect(async (onCleanup) => {
    let isCurrent = true
    onCleanup(() => (isCurrent = false))
    const text = markup() ?? ''
    const shown = /[<&]/.test(text) ? await cleanMarkup(text) : text
    if (isCurrent) clean.value = shown
  })
  return clean
}
