import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone } from '@kit'
import { languageOf } from './language'
import { dropSession, endSession, handleExpiredSession } from './endSession'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'
import { useUserStore } from './user'

/** Sends no requests. Resolves once the texts are loaded. */
export async function restore(): Promise<void> {
  const { storage } = phone
  const root = useRootStore()

  deviceStorage.version.set(root.version)
  deviceStorage.platform.set(root.apiUrl)
  // A line that the settings no longer name may belong to another back end.
  const line = deviceStorage.line.get()
  root.setExchangeUrl(root.lineList.includes(line) ? line : root.exchangeUrl)

  const systemLanguage = languageOf(phone.system.osLanguage || phone.system.appLanguage)
  deviceStorage.systemLanguage.set(systemLanguage)
  const texts = useI18nStore().setLangCode(deviceStorage.language.get() || systemLanguage)

  if (!deviceStorage.currency.get()) deviceStorage.currency.set(systemLanguage === 'zh_CN' ? 'cny' : 'usdt')
  root.setQuonCurrency(deviceStorage.currency.get())
  root.setConfirmOrder(deviceStorage.confirmsOrders.get())
  root.setConfirmPing(deviceStorage.confirmsClosings.get())

  restoreUsers()
  // The member stays logged in at the exchange.
  bus.on('tokenExpired', () => {
    deviceStorage.platformMember.remove()
    deviceStorage.platformToken.remove()
    useUserStore().clearUserInfo()
  })
  bus.on('sessionGone', handleExpiredSession)
  storage.onChangeInOtherTab(
    deviceStorage.token.key,
    () => void (deviceStorage.token.get() || handleExpiredSession()),
  )
  storage.onChangeInOtherTab(deviceStorage.member.key, restartForOtherMember)
  await texts
}

/** Another member has logged in in another tab. */
function restartForOtherMember(): void {
  const member = deviceStorage.member.get()
  if (member && member.id !== useUserStore().quonUserInfo.id) phone.runtime.restart()
}

function restoreUsers(): void {
  // A phone that can't encrypt secrets keeps the member but not the token.
  if (deviceStorage.member.isStored() && !deviceStorage.token.get()) return endSession()
  const user = useUserStore()
  const platformUser = deviceStorage.platformMember.get()
  const exchangeUser = deviceStorage.member.get()
  if (platformUser) user.setUserInfo(platformUser)
  // The app was closed during a login.
  if (!exchangeUser) return dropSession()
  user.setQuonUserInfo(exchangeUser)
  user.restoreServices(exchangeUser.id)
}
