import {
  clearLastMember,
  clearReplacedMember,
  deviceStorage,
  memberStorage,
} from '@common/runtime/deviceStorage'
import { callPlatform } from '../requests/platform'
import { call, createSessionClient } from '../requests/exchange'
import { retryOnce, showError } from '@common/async/outcome'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { platform } from '@common/backend/platform'
import type { ExchangeUser, PlatformUser } from '@common/records/member'
import { bus, pages, webCookies, type EmbeddedView } from '@kit'
import { useUserStore } from './user'
import { clearPages, dropSession, sessionOfPages } from './endSession'
import { keepPhoneName } from './redPacketClaims'

declare module '@kit/bus' {
  interface BusEvents {
    /** A member has logged in, and their data is stored. */
    quon_login: void
  }
}

interface NewSession {
  token: string
  id?: string
  key?: string
}

let latestToken = ''

/**
 * Resolves with false if the member's record can't be loaded. Then no session stays behind that the next user of the
 * phone could use.
 */
export async function startSession({ token, id = '', key = '' }: NewSession): Promise<boolean> {
  if (!token) return false
  latestToken = token
  const loginPage = pages.current()
  const callWithSession = createSessionClient({ token, id, key })
  const response = await retryOnce(() => callWithSession(account.userInfo))
  if (latestToken !== token) return false // another login has started since
  if (!succeeded(response) || !response.data) {
    if (!useUserStore().isLoggedIn) dropSession()
    showError(response)
    return false
  }
  const { pagesOwner } = useUserStore()
  if (pagesOwner !== undefined && pagesOwner !== response.data.id) clearPages(loginPage)
  replaceMember(response.data)
  deviceStorage.token.set(token)
  deviceStorage.platformToken.set(token)
  // A login without a key must not use the last member's.
  deviceStorage.memberId.set(id)
  deviceStorage.signingKey.set(key)
  // Web pages that start from now on have the session from the beginning.
  for (const { key, get } of sessionOfPages) webCookies.set(key, get(), 30)
  deviceStorage.openedPacketType.remove()
  saveMember(response.data)
  bus.emit('quon_login')
  return true
}

function replaceMember({ id }: ExchangeUser): void {
  const last = useUserStore().quonUserInfo.id
  if (last === undefined || last === id) return
  void call(account.logout)
  clearReplacedMember()
  keepPhoneName()
}

function saveMember(member: ExchangeUser): void {
  const { id, uid, username } = member
  const store = useUserStore()
  const last = deviceStorage.lastMember.get()
  if (last && last !== String(id)) clearLastMember()
  deviceStorage.lastMember.set(String(id))
  const platformUser: PlatformUser = { nickname: username, id, mail: '', avatar: '', uid }
  deviceStorage.member.set(member)
  deviceStorage.platformMember.set(platformUser)
  store.setQuonUserInfo(member)
  store.setUserSetting({})
  store.setUserInfo(platformUser)
  store.resetService()
  store.switchHomeService(true)
  store.restoreServices(id)

  void callPlatform(platform.addUser, { nickname: username, memberId: id, mail: username })
  void callPlatform(platform.hasStrategies).then((response) => {
    if (succeeded(response, 200)) memberStorage({ id }).hasStrategies.set(Boolean(response.data))
  })
}

export function syncSession(view: EmbeddedView): void {
  const isLoggedIn = deviceStorage.token.get() !== ''
  for (const { key, get } of sessionOfPages) {
    const value = isLoggedIn ? get() : ''
    view.setSession(key, value)
    if (isLoggedIn) view.setCookie(key, value, 30)
    // A login may have been left when only the web app had its session.
    else webCookies.remove(key)
  }
}
