import { clearOnLogOut, deviceStorage } from '@common/runtime/deviceStorage'
import { routes } from '@common/routes'
import { bus, closePopups, pages, toast, waiting, webCookies } from '@kit'
import { keepPhoneName } from './redPacketClaims'
import { useTexts } from './i18n'
import { useUserStore } from './user'

/** What pages of the web app share of the session. */
export const sessionOfPages = [deviceStorage.token, deviceStorage.memberId, deviceStorage.signingKey]

export function dropSession(): void {
  for (const { key, remove } of sessionOfPages) {
    webCookies.remove(key)
    remove()
  }
  deviceStorage.platformToken.remove()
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
  // The member's own shortcuts are restored at the next login.
  user.resetService()
  user.switchHomeService(true)
  bus.emit('logout')
}

export function clearPages(exceptPath: string): void {
  closePopups()
  waiting.close()
  pages.restart(exceptPath)
  useUserStore().pagesOwner = undefined
}

/**
 * Called when any request reports an expired session. The pages stay as they are for when the same member logs in
 * again.
 */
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
