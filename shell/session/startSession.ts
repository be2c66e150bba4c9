import { forgetLastMember, forgetReplaced, deviceStorage, memberStorage } from '@common/runtime/deviceStorage'
import { callPlatform } from '../requests/platform'
import { call, callWith } from '../requests/exchange'
import { retryOnce, showError } from '@common/async/outcome'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import type { ExchangeUser, PlatformUser } from '@common/records/member'
import { bus, webCookies, type EmbeddedView } from '@kit'
import { useUserStore } from './user'
import { dropSession, sessionOfPages } from './endSession'
import { keepPhoneName } from './redPacketClaims'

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

/** Of the log-in that has begun last. */
let newest = ''

/**
 * Makes the session of a log-in the app's own, once the member's record has come: every screen of both halves hears of both
 * at the same moment. Without the record the answer is `false`, and there is no session: behind a guest's screen it would
 * be open to whoever holds the phone next.
 */
export async function startSession({ token, id = '', key = '' }: NewSession): Promise<boolean> {
  if (!token) return false
  newest = token
  const ask = callWith({ token, id, key })
  // The log-in has gone well: no bad line is to cost the member that.
  const answer = await retryOnce(() => ask(account.userInfo))
  if (newest !== token) return false // another member has logged in since
  if (!succeeded(answer) || !answer.data) {
    if (!useUserStore().isLoggedIn) dropSession()
    showError(answer)
    return false
  }
  makeRoomFor(answer.data)
  deviceStorage.token.set(token)
  deviceStorage.platformToken.set(token)
  // One that brings no key of its own must not be signed with the last one's.
  deviceStorage.memberId.set(id)
  deviceStorage.signingKey.set(key)
  // Pages that start from now on know him from their first moment, and load nothing twice.
  for (const { key, get } of sessionOfPages) webCookies.set(key, get(), 30)
  deviceStorage.foundKind.forget()
  keepMember(answer.data)
  bus.emit('quon_login')
  return true
}

/** Somebody has lent his phone to a friend, who has registered there: the owner is logged out as if he had done it himself. */
function makeRoomFor({ id }: ExchangeUser): void {
  const last = useUserStore().quonUserInfo.id
  if (last === undefined || last === id) return
  void call(account.logout)
  forgetReplaced()
  keepPhoneName()
}

function keepMember(member: ExchangeUser): void {
  const { id, uid, username } = member
  const store = useUserStore()
  const last = deviceStorage.lastMember.get()
  if (last && last !== String(id)) forgetLastMember()
  deviceStorage.lastMember.set(String(id))
  const platformUser: PlatformUser = { nickname: username, id, mail: '', avatar: '', uid }
  deviceStorage.member.set(member)
  deviceStorage.platformMember.set(platformUser)
  store.setQuonUserInfo(member)
  store.setUserSetting({})
  store.setUserInfo(platformUser)
  // The shortcuts of the last member are not his.
  store.resetService()
  store.switchHomeService(true)
  store.restoreServices(id)

  void callPlatform(platform.addUser, { nickname: username, memberId: id, mail: username })
  void callPlatform(platform.hasStrategies).then((answer) => {
    if (succeeded(answer, 200)) memberStorage({ id }).hasStrategies.set(Boolean(answer.data))
  })
}

/** Gives the app's session to a page of the package, or takes it back from one that still has an old one. */
export function syncSession(view: EmbeddedView): void {
  const isLoggedIn = deviceStorage.token.get() !== ''
  for (const { key, get } of sessionOfPages) {
    const value = isLoggedIn ? get() : ''
    view.setSession(key, value)
    if (isLoggedIn) view.setCookie(key, value, 30)
    // The guest may have left the log-in when only the web half knew of his session.
    else webCookies.remove(key)
  }
}
