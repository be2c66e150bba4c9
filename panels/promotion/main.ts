/*
 * Fills the elements marked in the page with texts from the native page and reports a clicked
 * button by its `name`.
 */
import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, emitTitleEvent, whenReady } from '@kit/page'
import coin from 'cryptocurrency-icons/svg/color/doge.svg'
import { exposeForJson } from '../exposeForJson'

/** A full-screen offer. Its markup names the texts and the reports of its buttons. */

installPageScript()
for (const picture of document.querySelectorAll('img')) picture.src = coin

// A key that `texts` lacks empties its element or label.
exposeForJson('setLanguage', (texts: Record<string, string>) => {
  for (const element of document.querySelectorAll<HTMLElement>('[data-text]'))
    element.textContent = texts[element.dataset.text ?? ''] ?? ''
  for (const element of document.querySelectorAll<HTMLElement>('[data-label]'))
    element.ariaLabel = texts[element.dataset.label ?? ''] ?? ''
})
// Turns a code such as `en_US` into `en-US`, the form that `lang` expects.
expose('setLangCode', (code: string) => void (document.documentElement.lang = code.replace('_', '-')))

for (const button of document.querySelectorAll('button')) button.onclick = () => emitTitleEvent(button.name)
// Comes last, so that the functions above exist once the page reports itself ready.
whenReady(() => emitTitleEvent('ready'))
