import { deviceStorage } from '@common/runtime/deviceStorage'
import { cookies, viewStore } from '@kit/page'
import { shallowRef } from 'vue'

/**
 * The session as the app has handed it over: this web view's own store keeps it while the view lives, the cookies
 * that all web views share keep it for later ones.
 */
const lifetime = 30
const keys = {
  token: deviceStorage.token.key,
  key: deviceStorage.signingKey.key,
  id: deviceStorage.memberId.key,
}

export const readToken = () => viewStore.getItem(keys.token) || cookies.get(keys.token)
export const readMemberId = () => viewStore.getItem(keys.id) || cookies.get(keys.id)
export const readSigningKey = () => viewStore.getItem(keys.key) || cookies.get(keys.key)

const member = shallowRef<string>()

/** Who is logged in; nothing for a guest, and once a session has ended. Can be watched. */
export const memberId = (): string | undefined => member.value

/** The app writes into the same stores, and the page doesn't hear of that: look again whenever it may have. */
export function lookForMember(): void {
  member.value = readToken() ? readMemberId() || 'unnamed' : undefined
}

type Given = Partial<Record<keyof typeof keys, string | number>>

function write(given: Given, into: (key: string, value: string) => void): void {
  for (const name of ['token', 'key', 'id'] as const) {
    const value = given[name]
    if (value !== undefined) into(keys[name], String(value))
  }
  lookForMember()
}

/** What isn't given stays as it is. */
export const keepSession = (given: Given): void =>
  write(given, (key, value) => {
    viewStore.setItem(key, value)
    cookies.set(key, value, lifetime)
  })

/** A member has logged in here. Until the app knows him, and hands his session over, all other pages are a guest's. */
export const beginSession = (given: Given): void => write(given, viewStore.setItem)

/** The exchange has changed it. If all pages had the last one, they get the new one; else only this page does. */
export const renewToken = (token: string): void =>
  (cookies.get(keys.token) ? keepSession : beginSession)({ token })

/** Everything that the view kept for the member goes with his session. */
export function dropSession(): void {
  viewStore.clear()
  forgetMember()
}

/** After a log-out. What else the view keeps stays, for screens that go on without a member. */
export function forgetMember(): void {
  for (const name of Object.values(keys)) {
    viewStore.removeItem(name)
    cookies.remove(name)
  }
  lookForMember()
}
