import { clearOnLogOut, deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, closePopups, pages, toast, webCookies } from '@kit'
import { keepPhoneName } from './redPacketClaims'
import { useTexts } from './i18n'
import { useUserStore } from './user'

/** What pages of the web half have of it. */
export const sessionOfPages = [deviceStorage.token, deviceStorage.memberId, deviceStorage.signingKey]

/** Device and web views forget the session. */
export function dropSession(): void {
  for (const { key, forget } of sessionOfPages) {
    webCookies.remove(key)
    forget()
  }
  deviceStorage.platformToken.forget()
}

/** Logs the member out everywhere: device and web views forget the session, and every screen hears of it. */
export function endSession(): void {
  const user = useUserStore()
  dropSession()
  clearOnLogOut()
  keepPhoneName()
  bus.emit('quon_logout')
  user.setQuonUserInfo({})
  user.setUserSetting({})
  user.clearUserInfo()
  // The shortcuts that he arranged come back with him.
  user.resetService()
  user.switchHomeService(true)
  bus.emit('logout')
}

/** The exchange has ended the session, whichever screen hears of it first. The member is told, and can log in again. */
export function handleExpiredSession(): void {
  if (!deviceStorage.token.get() && !useUserStore().isLoggedIn) return
  endSession()
  // The member may be logging in at this moment, because his token had expired before.
  if (pages.current() !== routes.auth.login()) {
    closePopups()
    pages.open(routes.auth.login())
  }
  toast(useTexts().value.loginMiss)
}
