import { clearOnLogOut, deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, closePopups, pages, toast, webCookies } from '@kit'
import { keepPhoneName } from './redPacketClaims'
import { useTexts } from './i18n'
import { useUserStore } from './user'

/** What pages of the web app share of the session. */
export const sessionOfPages = [deviceStorage.token, deviceStorage.memberId, deviceStorage.signingKey]

/** Removes the session from the device and the web views. */
export function dropSession(): void {
  for (const { key, forget } of sessionOfPages) {
    webCookies.remove(key)
    forget()
  }
  deviceStorage.platformToken.forget()
}

export function endSession(): void {
  const user = useUserStore()
  dropSession()
  clearOnLogOut()
  keepPhoneName()
  bus.emit('quon_logout')
  user.setQuonUserInfo({})
  user.setUserSetting({})
  user.clearUserInfo()
  // The member's own arrangement is restored at the next login.
  user.resetService()
  user.switchHomeService(true)
  bus.emit('logout')
}

/** Logs the user out and opens the login, when any request reports an expired session. */
export function handleExpiredSession(): void {
  if (!deviceStorage.token.get() && !useUserStore().isLoggedIn) return
  endSession()
  // The user may be logging in at this moment, because the token had expired before.
  if (pages.current() !== routes.auth.login()) {
    closePopups()
    pages.open(routes.auth.login())
  }
  toast(useTexts().value.loginMiss)
}
