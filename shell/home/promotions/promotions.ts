import type { ShellTexts } from '@common/texts'
import { createFloatingView, isCovered, pages, whenQuiet } from '@kit'
import { watch } from 'vue'
import { useI18nStore, useTexts } from '../../session/i18n'
import { showSpotAccount } from '../dialogs/showSpotAccount'
import { dueOffer, markShown, type Offer } from './dueOffer'

/** How long, in ms, the phone is left alone before something comes up that nobody has asked for. */
const calm = 1500
/** And again once its page is there: somebody may have begun something in the meantime. */
const lastCalm = 300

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
] satisfies (keyof ShellTexts)[]

/** The local page of each offer, and where its button leads. */
const looks: Record<Offer, { page: string; event: string; go(): void }> = {
  invite: {
    page: 'autumn_invite',
    event: 'invite',
    go: () => pages.open('/pages/exchange/common?page=invite/polite'),
  },
  register: {
    page: 'autumn_register',
    event: 'register',
    go: () => pages.open('/pages/exchange/register'),
  },
  welcome: { page: 'autumn_regSuccess', event: 'check', go: showSpotAccount },
}

/** Is somebody on the home tab, with nothing over it? */
const isAtHome = () => pages.current() === '/pages/home/home' && !isCovered()

/** Offers what is due today to people who have come to rest on the home tab. Whoever is doing something isn't disturbed. */
export function offerPromotions(): void {
  watch(
    isAtHome,
    async (isThere, _, onLeave) => {
      if (!isThere) return
      let callOff = () => {}
      let hasLeft = false
      onLeave(() => {
        hasLeft = true
        callOff()
      })
      const offer = await dueOffer()
      if (offer && !hasLeft) callOff = whenQuiet(calm, () => show(offer))
    },
    { immediate: true },
  )
}

function show(offer: Offer): void {
  const { page, event: followed, go } = looks[offer]
  const view = createFloatingView(page)
  view.onTitle(({ event }) => {
    if (event === 'ready') {
      const t = useTexts().value
      view.call('setLanguage', JSON.stringify(Object.fromEntries(texts.map((name) => [name, t[name]]))))
      view.call('setLangCode', useI18nStore().langCode)
      whenQuiet(lastCalm, () => {
        if (!isAtHome()) return view.close('none')
        view.show('fade-in')
        markShown(offer)
      })
    }
    if (event === followed) go()
    if (event === followed || event === 'close') view.close('fade-out')
  })
}
