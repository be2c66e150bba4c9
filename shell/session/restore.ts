import type { ExchangeUser, PlatformUser } from '@common/records/member'
import { bus, phone } from '@kit'
import { languageOf } from './language'
import { dropSession, endSession, loseSession } from './endSession'
import { parseRecord } from '@common/records/json'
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

  storage.set('tarv_lumo_app_version', root.version)
  storage.set('tarv_lumo_api', root.apiUrl)
  // A line that the settings no longer name belongs to another back end.
  const line = storage.get('quon_api')
  root.setExchangeUrl(root.lineList.includes(line) ? line : root.exchangeUrl)

  const systemLanguage = languageOf(phone.system.osLanguage || phone.system.appLanguage)
  storage.set('quon_system_langCode', systemLanguage)
  const texts = useI18nStore().setLangCode(storage.get('quon_lang_code') || systemLanguage)

  if (!storage.get('quon_currency')) storage.set('quon_currency', systemLanguage === 'zh_CN' ? 'cny' : 'usdt')
  root.setQuonCurrency(storage.get('quon_currency'))
  root.setConfirmOrder(storage.get('quon_confirm_order') || 1)
  root.setConfirmPing(storage.get('quon_confirm_ping') || 1)

  restoreUsers()
  // Without the platform's session the member stays logged in at the exchange.
  bus.on('tokenExpired', () => {
    storage.remove('tarv_lumo_user')
    storage.remove('tarv_lumo_token')
    useUserStore().clearUserInfo()
  })
  bus.on('sessionGone', loseSession)
  storage.onElsewhere('quon_token', () => void (storage.get('quon_token') || loseSession()))
  storage.onElsewhere('quon_user', meetOtherMember)
  await texts
}

/** Somebody has logged in in another tab: what this one shows is about the last member, or about nobody. */
function meetOtherMember(): void {
  const member = parseRecord<ExchangeUser>(phone.storage.get('quon_user'))
  if (member && member.id !== useUserStore().quonUserInfo.id) phone.runtime.restart()
}

function restoreUsers(): void {
  const { storage } = phone
  // A phone that can't seal secrets has kept the member and lost his session.
  if (storage.get('quon_user') && !storage.get('quon_token')) return endSession()
  const user = useUserStore()
  const platformUser = parseRecord<PlatformUser>(storage.get('tarv_lumo_user'))
  const exchangeUser = parseRecord<ExchangeUser>(storage.get('quon_user'))
  if (platformUser) user.setUserInfo(platformUser)
  // The app was closed in the middle of a log-in.
  if (!exchangeUser) return dropSession()
  user.setQuonUserInfo(exchangeUser)
  user.restoreServices(exchangeUser.id)
}
