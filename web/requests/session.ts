import { kept } from '@common/halves/kept'
import { cookies, session } from '@kit/page'
import { shallowRef } from 'vue'

/**
 * The session as the app has handed it over: this web view's own store keeps it while the view lives, the cookies
 * that all web views share keep it for later ones.
 */
const lifetime = 30
const keys = { token: kept.token.key, key: kept.signingKey.key, id: kept.memberId.key }

export const readToken = () => session.getItem(keys.token) || cookies.get(keys.token)
export const readMemberId = () => cookies.get(keys.id) || session.getItem(keys.id) || ''
export const readSigningKey = () => cookies.get(keys.key) || session.getItem(keys.key) || ''

const member = shallowRef<string>()

/** Who is logged in; nothing for a guest, and once a session has ended. Can be watched. */
export const memberId = (): string | undefined => member.value

/** The app writes into the same stores, and nobody hears of that: look again whenever it may have. */
export function lookForMember(): void {
  member.value = readToken() ? readMemberId() || 'unnamed' : undefined
}

/** What isn't given stays as it is. */
export function keepSession(given: { token?: string; key?: string; id?: string | number }): void {
  for (const name of ['token', 'key', 'id'] as const) {
    const value = given[name]
    if (value === undefined) continue
    session.setItem(keys[name], String(value))
    cookies.set(keys[name], String(value), lifetime)
  }
  lookForMember()
}

/** Everything that the view kept for the member goes with his session. */
export function dropSession(): void {
  session.clear()
  forgetMember()
}

/** After a log-out. What else the view keeps stays, for screens that go on without a member. */
export function forgetMember(): void {
  for (const name of Object.values(keys)) {
    session.removeItem(name)
    cookies.remove(name)
  }
  lookForMember()
}
