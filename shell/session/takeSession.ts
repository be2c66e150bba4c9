import { forgetLastMember, kept, keptFor } from '@common/halves/kept'
import { callPlatform } from '../requests/platform'
import { call } from '../requests/exchange'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import { insist } from '@common/asking/outcome'
import type { ExchangeUser, PlatformUser } from '@common/records/member'
import { say } from '@common/texts/say'
import { bus, toast, webCookies, type EmbeddedView } from '@kit'
import { useUserStore } from './user'
import { dropSession, sessionOfPages } from './endSession'

declare module '@kit/bus' {
  interface BusEvents {
    /** A member is logged in, and everything that the app knows of him is in place. */
    quon_login: void
  }
}

interface NewSession {
  token: string
  id?: string
  key?: string
}

/** A session that brings no key of its own must not be signed with the last one's. */
function keepSession({ token, id = '', key = '' }: NewSession): void {
  kept.token.set(token)
  kept.platformToken.set(token)
  kept.memberId.set(id)
  kept.signingKey.set(key)
}

/**
 * Makes the session of a log-in the app's own. Every screen hears of it once the member's record is stored. Without the
 * record nobody does, the answer is `false`, and the session is gone: behind a guest's screen it would be open to whoever
 * holds the phone next.
 */
export async function takeSession(session: NewSession): Promise<boolean> {
  const { token } = session
  if (!token) return false
  const last = { token: kept.token.get(), id: kept.memberId.get(), key: kept.signingKey.get() }
  keepSession(session)

  // The log-in has gone well: no bad line is to cost the member that.
  const answer = await insist(() => call(account.userInfo))
  if (kept.token.get() !== token) return false // somebody else has logged in since
  if (!succeeded(answer) || !answer.data) {
    if (last.token && useUserStore().isLoggedIn) keepSession(last)
    else dropSession()
    toast(answer.isLost ? say('networkError') : answer.msg || say('czsb'))
    return false
  }
  kept.foundKind.forget()
  keepMember(answer.data)
  bus.emit('quon_login')
  return true
}

function keepMember(member: ExchangeUser): void {
  const { id, uid, username } = member
  const store = useUserStore()
  const last = kept.lastMember.get()
  if (last && last !== String(id)) forgetLastMember()
  kept.lastMember.set(String(id))
  const platformUser: PlatformUser = { nickname: username, id, mail: '', avatar: '', uid }
  kept.member.set(member)
  kept.platformMember.set(platformUser)
  store.setQuonUserInfo(member)
  store.setUserSetting({})
  store.setUserInfo(platformUser)
  // The shortcuts of whoever was here before are not his.
  store.resetService()
  store.switchHomeService(true)
  store.restoreServices(id)

  void callPlatform(platform.addUser, { nickname: username, memberId: id, mail: username })
  void callPlatform(platform.hasStrategies).then((answer) => {
    if (succeeded(answer, 200)) keptFor({ id }).hasStrategies.set(Boolean(answer.data))
  })
}

/** Gives the app's session to a page of the package, or takes it back from one that still has an old one. */
export function handSessionOver(view: EmbeddedView): void {
  const isLoggedIn = kept.token.get() !== ''
  for (const { key, get } of sessionOfPages) {
    const value = isLoggedIn ? get() : ''
    view.setSession(key, value)
    if (isLoggedIn) view.setCookie(key, value, 30)
    // Somebody may have left the log-in when only the web half knew of his session.
    else webCookies.remove(key)
  }
}
