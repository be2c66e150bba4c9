import { forgetAtLogOut, kept } from '@common/halves/kept'
import { ways } from '@common/ways'
import { bus, closePopups, pages, toast, webCookies } from '@kit'
import { keepPhoneName } from './foundShares'
import { useTexts } from './i18n'
import { useUserStore } from './user'

/** What pages of the web half have of it. */
export const sessionOfPages = [kept.token, kept.memberId, kept.signingKey]

/** Device and web views forget the session. */
export function dropSession(): void {
  for (const { key, forget } of sessionOfPages) {
    webCookies.remove(key)
    forget()
  }
  kept.platformToken.forget()
}

/** Logs the member out everywhere: device and web views forget the session, and every screen hears of it. */
export function endSession(): void {
  const user = useUserStore()
  dropSession()
  forgetAtLogOut()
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
export function loseSession(): void {
  if (!kept.token.get() && !useUserStore().isLoggedIn) return
  endSession()
  // The member may be logging in at this moment, because his token had expired before.
  if (pages.current() !== ways.entrance.login()) {
    closePopups()
    pages.open(ways.entrance.login())
  }
  toast(useTexts().value.loginMiss)
}
