import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, report, whenReady } from '@kit/page'
import coin from 'cryptocurrency-icons/svg/color/doge.svg'
import { receive } from '../received'

/** One offer over the whole screen. Its markup names the texts that it shows and what its buttons report. */

installPageScript()
for (const picture of document.querySelectorAll('img')) picture.src = coin

receive('setLanguage', (texts: Record<string, string>) => {
  for (const place of document.querySelectorAll<HTMLElement>('[data-text]'))
    place.textContent = texts[place.dataset.text ?? ''] ?? ''
  for (const place of document.querySelectorAll<HTMLElement>('[data-label]'))
    place.ariaLabel = texts[place.dataset.label ?? ''] ?? ''
})
expose('setLangCode', (code: string) => void (document.documentElement.lang = code.replace('_', '-')))

for (const button of document.querySelectorAll('button')) button.onclick = () => report(button.name)
whenReady(() => report('ready'))
