import { callPlatform } from '../requests/platform'
import { call } from '../requests/exchange'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import { strategies } from '@common/offered/strategies'
import { insist } from '@common/asking/outcome'
import type { ExchangeUser, PlatformUser } from '@common/records/member'
import { say } from '@common/texts/say'
import { bus, phone, toast, webCookies, type EmbeddedView } from '@kit'
import { useUserStore } from './user'
import { dropSession, sessionKeys } from './endSession'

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
  const values = { quon_token: token, tarv_lumo_token: token, quon_id: id, quon_key: key }
  for (const [name, value] of Object.entries(values))
    if (value === '') phone.storage.remove(name)
    else phone.storage.set(name, value)
}

/**
 * Makes the session of a log-in the app's own. Every screen hears of it once the member's record is stored. Without the
 * record nobody does, the answer is `false`, and the session is gone: behind a guest's screen it would be open to whoever
 * holds the phone next.
 */
export async function takeSession(session: NewSession): Promise<boolean> {
  const { storage } = phone
  const { token } = session
  if (!token) return false
  const last = { token: storage.get('quon_token'), id: storage.get('quon_id'), key: storage.get('quon_key') }
  keepSession(session)

  // The log-in has gone well: no bad line is to cost the member that.
  const answer = await insist(() => call(account.userInfo))
  if (storage.get('quon_token') !== token) return false // somebody else has logged in since
  if (!succeeded(answer) || !answer.data) {
    if (last.token && useUserStore().isLoggedIn) keepSession(last)
    else dropSession()
    toast(answer.isLost ? say('networkError') : answer.msg || say('czsb'))
    return false
  }
  storage.remove('RD_TYPE')
  keepMember(answer.data)
  bus.emit('quon_login')
  return true
}

/** What somebody has looked for lies on the device until another one logs in. */
const searches = ['search_history_list', 'coin_search_history']

function keepMember(member: ExchangeUser): void {
  const { id, uid, username } = member
  const store = useUserStore()
  const last = phone.storage.get('last_member')
  if (last && last !== String(id)) for (const key of searches) phone.storage.remove(key)
  phone.storage.set('last_member', id)
  const platformUser: PlatformUser = { nickname: username, id, mail: '', avatar: '', uid }
  phone.storage.set('quon_user', JSON.stringify(member))
  phone.storage.set('tarv_lumo_user', JSON.stringify(platformUser))
  store.setQuonUserInfo(member)
  store.setUserSetting({})
  store.setUserInfo(platformUser)
  // The shortcuts of whoever was here before are not his.
  store.resetService()
  store.switchHomeService(true)
  store.restoreServices(id)

  void callPlatform(platform.addUser, { nickname: username, memberId: id, mail: username })
  void callPlatform(strategies.hasData).then((answer) => {
    if (succeeded(answer, 200)) phone.storage.set(`LUMO_USER_${id}_HAS_DATA`, answer.data ? 1 : 0)
  })
}

/** Gives the app's session to a page of the package, or takes it back from one that still has an old one. */
export function handSessionOver(view: EmbeddedView): void {
  const isLoggedIn = phone.storage.get('quon_token') !== ''
  for (const name of sessionKeys) {
    const value = isLoggedIn ? phone.storage.get(name) : ''
    view.setSession(name, value)
    if (isLoggedIn) view.setCookie(name, value, 30)
    // Somebody may have left the log-in when only the web half knew of his session.
    else webCookies.remove(name)
  }
}
