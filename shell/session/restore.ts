import { kept } from '@common/halves/kept'
import { bus, phone } from '@kit'
import { languageOf } from './language'
import { dropSession, endSession, loseSession } from './endSession'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'
import { useUserStore } from './user'

/**
 * Takes up what the last run left on the device, before the first page is drawn: line, language, currency, session
 * and preferences. Asks no back end. Settles once the texts are there.
 */
export async function restore(): Promise<void> {
  const { storage } = phone
  const root = useRootStore()

  kept.version.set(root.version)
  kept.platform.set(root.apiUrl)
  // A line that the settings no longer name belongs to another back end.
  const line = kept.line.get()
  root.setExchangeUrl(root.lineList.includes(line) ? line : root.exchangeUrl)

  const systemLanguage = languageOf(phone.system.osLanguage || phone.system.appLanguage)
  kept.systemLanguage.set(systemLanguage)
  const texts = useI18nStore().setLangCode(kept.language.get() || systemLanguage)

  if (!kept.currency.get()) kept.currency.set(systemLanguage === 'zh_CN' ? 'cny' : 'usdt')
  root.setQuonCurrency(kept.currency.get())
  root.setConfirmOrder(kept.confirmsOrders.get())
  root.setConfirmPing(kept.confirmsClosings.get())

  restoreUsers()
  // Without the platform's session the member stays logged in at the exchange.
  bus.on('tokenExpired', () => {
    kept.platformMember.forget()
    kept.platformToken.forget()
    useUserStore().clearUserInfo()
  })
  bus.on('sessionGone', loseSession)
  storage.onElsewhere(kept.token.key, () => void (kept.token.get() || loseSession()))
  storage.onElsewhere(kept.member.key, meetOtherMember)
  await texts
}

/** A member has logged in in another tab: what this one shows is for the last member, or for a guest. */
function meetOtherMember(): void {
  const member = kept.member.get()
  if (member && member.id !== useUserStore().quonUserInfo.id) phone.runtime.restart()
}

function restoreUsers(): void {
  // A phone that can't seal secrets has kept the member and lost his session.
  if (kept.member.isThere() && !kept.token.get()) return endSession()
  const user = useUserStore()
  const platformUser = kept.platformMember.get()
  const exchangeUser = kept.member.get()
  if (platformUser) user.setUserInfo(platformUser)
  // The app was closed in the middle of a log-in.
  if (!exchangeUser) return dropSession()
  user.setQuonUserInfo(exchangeUser)
  user.restoreServices(exchangeUser.id)
}
