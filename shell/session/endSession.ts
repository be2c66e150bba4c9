import { ways } from '@common/ways'
import { bus, closePopups, pages, phone, toast, webCookies } from '@kit'
import { useTexts } from './i18n'
import { useUserStore } from './user'

export const sessionKeys = ['quon_token', 'quon_id', 'quon_key'] as const

/** What one screen has left for the next: his red packet, an address of his, how he proves himself, a position. */
const leftForScreens = [
  'RD_TYPE',
  'RD_UID',
  'RD_ID',
  'withdraw_address',
  'withdraw_address_protocol',
  'FROM_INTERNAL',
  'REGCODE_CACHE_DATA',
  'trade_break',
]

/** Device and web views forget the session. */
export function dropSession(): void {
  for (const key of sessionKeys) {
    webCookies.remove(key)
    phone.storage.remove(key)
  }
  phone.storage.remove('tarv_lumo_token')
}

/** Logs the member out everywhere: device and web views forget the session, and every screen hears of it. */
export function endSession(): void {
  const user = useUserStore()
  dropSession()
  for (const key of [...leftForScreens, 'quon_user']) phone.storage.remove(key)
  // The exchange tells the next member how he counts his contracts.
  phone.storage.remove('swap_unitType')
  bus.emit('quon_logout')
  user.setQuonUserInfo({})
  user.setUserSetting({})
  phone.storage.remove('tarv_lumo_user')
  user.clearUserInfo()
  // The shortcuts that he arranged come back with him.
  user.resetService()
  user.switchHomeService(true)
  bus.emit('logout')
}

/** The exchange has ended the session, whichever screen hears of it first. The member is told, and can log in again. */
export function loseSession(): void {
  if (!phone.storage.get('quon_token') && !useUserStore().isLoggedIn) return
  endSession()
  // Somebody may be logging in at this moment, because his token had expired before.
  if (pages.current() !== ways.entrance.login()) {
    closePopups()
    pages.open(ways.entrance.login())
  }
  toast(useTexts().value.loginMiss)
}
