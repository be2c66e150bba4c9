/*
 * Shows the due offer in a floating view above the home tab. `findOfferPrompt` only decides, and
 * the function it returns creates the view, which loads its page and reports back through title
 * events. On 'ready' it receives its texts and language, and after an idle delay it appears if the
 * user is still at home. Its button leads on to the offer's destination.
 */
import type { ShellTexts } from '@common/texts'
import { routes } from '@common/routes'
import { createFloatingView, pages, runWhenIdle, type FloatingView } from '@kit'
import { watch } from 'vue'
import { useI18nStore, useTexts } from '../../session/i18n'
import { isAtHome } from '../homePrompts'
import { showSpotAccount } from '../dialogs/showSpotAccount'
import { findDueOffer, markOfferShown, type Offer } from './findDueOffer'

/** The user may have started something while the page was loading. */
const idleDelayMs = 300

/**
 * The names of the texts handed to every panel; `satisfies` rejects a name that the shell's texts
 * lack.
 */
const texts = [
  'inviteGet',
  'inviteSend',
  'inviteSuccess',
  'inviteNow',
  'inviteRegister',
  'inviteRegNow',
  'regCongratulations',
  'regGift',
  'regGiftTip',
  'inviteToCheck',
  'close',
] satisfies (keyof ShellTexts)[]

/**
 * `event` is what the panel reports when its main button is pressed, and `go` is where that leads.
 */
const panels: Record<Offer, { page: string; event: string; go(): void }> = {
  invite: {
    page: 'autumn_invite',
    event: 'invite',
    go: () => pages.open(routes.activities.invite()),
  },
  register: {
    page: 'autumn_register',
    event: 'register',
    go: () => pages.open(routes.auth.register()),
  },
  welcome: { page: 'autumn_regSuccess', event: 'check', go: showSpotAccount },
}

export async function findOfferPrompt(): Promise<(() => void) | undefined> {
  const offer = await findDueOffer()
  return offer && (() => show(offer))
}

/**
 * Kept across calls so that a new panel can replace the one before it.
 */
let lastView: FloatingView | undefined

function show(offer: Offer): void {
  const { page, event: buttonEvent, go } = panels[offer]
  // The previous panel may still be loading.
  lastView?.close('none')
  const view = (lastView = createFloatingView(page))
  // Closes with the home tab: a notice or an expired session may have opened another page.
  const hasLeftHome = () => pages.current() !== routes.markets.home.path
  // Also covers the time before the panel appears, when it is still loading.
  watch(hasLeftHome, () => view.close('none'), { once: true })
  view.onTitle(({ event }) => {
    if (event === 'ready') {
      const t = useTexts().value
      view.call('setLanguage', JSON.stringify(Object.fromEntries(texts.map((name) => [name, t[name]]))))
      view.call('setLangCode', useI18nStore().langCode)
      runWhenIdle(idleDelayMs, () => {
        if (!isAtHome()) return view.close('none')
        view.show('fade-in')
        // Marked only once shown: a panel that never loads, or is closed before this, doesn't use
        // up the day's offer.
        markOfferShown(offer)
      })
    }
    if (event === buttonEvent) go()
    // The panel closes on either button, but only the main one leads anywhere.
    if (event === buttonEvent || event === 'close') view.close('fade-out')
  })
}
