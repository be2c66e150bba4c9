import type { ShellTexts } from '@common/texts'
import { routes } from '@common/routes'
import { createFloatingView, pages, runWhenIdle, type FloatingView } from '@kit'
import { watch } from 'vue'
import { useI18nStore, useTexts } from '../../session/i18n'
import { isAtHome } from '../homePrompts'
import { showSpotAccount } from '../dialogs/showSpotAccount'
import { dueOffer, markShown, type Offer } from './dueOffer'

/** So long, in ms, the phone is left alone once the page is there: somebody may have begun something in the meantime. */
const calm = 300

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

/** The local page of each offer, and where its button leads. */
const looks: Record<Offer, { page: string; event: string; go(): void }> = {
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

/** What is due today. */
export async function findOffer(): Promise<(() => void) | undefined> {
  const offer = await dueOffer()
  return offer && (() => show(offer))
}

let last: FloatingView | undefined

function show(offer: Offer): void {
  const { page, event: followed, go } = looks[offer]
  // Its page may still be on its way.
  last?.close('none')
  const view = (last = createFloatingView(page))
  // A notice, or the end of the session, has led somewhere else: that isn't to lie below the offer.
  const isAway = () => pages.current() !== routes.markets.home.path
  watch(isAway, () => view.close('none'), { once: true })
  view.onTitle(({ event }) => {
    if (event === 'ready') {
      const t = useTexts().value
      view.call('setLanguage', JSON.stringify(Object.fromEntries(texts.map((name) => [name, t[name]]))))
      view.call('setLangCode', useI18nStore().langCode)
      runWhenIdle(calm, () => {
        if (!isAtHome()) return view.close('none')
        view.show('fade-in')
        markShown(offer)
      })
    }
    if (event === followed) go()
    if (event === followed || event === 'close') view.close('fade-out')
  })
}
