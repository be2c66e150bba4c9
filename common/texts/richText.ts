import { shallowRef, watchEffect } from 'vue'
import { asMarkup } from './asMarkup'

const elements =
  'p div span br hr h1 h2 h3 h4 h5 h6 blockquote pre code b strong i em u s del ins mark small sub sup ' +
  'ul ol li dl dt dd table caption colgroup col thead tbody tfoot tr th td img a'
const addresses = ['href', 'src']
const attributes = ['alt', 'title', 'width', 'height', 'align', 'colspan', 'rowspan', 'start']

const loadCleaner = async () => {
  const { default: purify } = await import('dompurify')
  // A cleaner of its own, so that the rule for links holds here and nowhere else.
  const cleaner = purify(window)
  cleaner.addHook('afterSanitizeAttributes', (element) => {
    if (element.tagName !== 'A') return
    element.setAttribute('target', '_blank')
    element.setAttribute('rel', 'noopener noreferrer')
  })
  return cleaner
}
let cleaner: ReturnType<typeof loadCleaner> | undefined

/** Where one of these begins or ends, so does a word. */
const breaks = /<\/?(?:p|div|br|hr|h\d|li|dt|dd|tr|t[dh]|table|ul|ol|blockquote|pre)\b/gi

/** The bare words of a text, in one line. What was markup is gone; what is left is text, and still has to be shown as such. */
export function plainText(markup: string): string {
  if (!/[<&]/.test(markup)) return markup.replace(/\s+/g, ' ').trim()
  const { body } = new DOMParser().parseFromString(markup.replace(breaks, ' $&'), 'text/html')
  for (const code of body.querySelectorAll('script, style, template')) code.remove()
  return body.textContent.replace(/\s+/g, ' ').trim()
}

/**
 * Markup from a back end as it may be shown: text, lists, tables, pictures and links to `http` and `https`. Whatever
 * could run, load, ask for input or cover the screen is gone.
 */
export async function cleanMarkup(markup: string): Promise<string> {
  try {
    cleaner ??= loadCleaner()
    return (await cleaner).sanitize(markup, {
      ALLOWED_TAGS: elements.split(' '),
      ALLOWED_ATTR: [...addresses, ...attributes],
      ALLOWED_URI_REGEXP: /^https?:\/\//i,
      ADD_URI_SAFE_ATTR: attributes,
      ALLOW_ARIA_ATTR: false,
      ALLOW_DATA_ATTR: false,
    })
  } catch {
    cleaner = undefined
    return asMarkup(plainText(markup)) // the phone can't fetch it now
  }
}

/** Settles once texts can be cleaned without a wait: a list that asks for it beforehand stands still when it comes. */
export const readyForMarkup = (): Promise<unknown> => cleanMarkup('')

/** Markup for `v-html`; the cleaner is fetched with the first text that needs it. */
export function useRichText(markup: () => string | null | undefined) {
  const clean = shallowRef('')
  watchEffect(async (onCleanup) => {
    let wanted = true
    onCleanup(() => (wanted = false))
    const text = markup() ?? ''
    const shown = /[<&]/.test(text) ? await cleanMarkup(text) : text
    if (wanted) clean.value = shown
  })
  return clean
}
