import { deviceStorage } from '@common/runtime/deviceStorage'
import { cookies, viewStore } from '@kit/page'
import { shallowRef } from 'vue'

/** The session is stored twice: in this web view's store while the view lives, and in cookies for all web views. */
const cookieDays = 30
const keys = {
  token: deviceStorage.token.key,
  key: deviceStorage.signingKey.key,
  id: deviceStorage.memberId.key,
}

export const readToken = () => viewStore.getItem(keys.token) || cookies.get(keys.token)
export const readMemberId = () => viewStore.getItem(keys.id) || cookies.get(keys.id)
export const readSigningKey = () => viewStore.getItem(keys.key) || cookies.get(keys.key)

const member = shallowRef<string>()

/** The id of the member, or undefined for a guest. Reactive. */
export const memberId = (): string | undefined => member.value

/** The app writes into the same stores without an event, so this runs whenever the page appears. */
export function refreshMember(): void {
  member.value = readToken() ? readMemberId() || 'unnamed' : undefined
}

type SessionFields = Partial<Record<keyof typeof keys, string | number>>

function writeSession(fields: SessionFields, save: (key: string, value: string) => void): void {
  for (const name of ['token', 'key', 'id'] as const) {
    const value = fields[name]
    if (value !== undefined) save(keys[name], String(value))
  }
  refreshMember()
}

export const keepSession = (fields: SessionFields): void =>
  writeSession(fields, (key, value) => {
    viewStore.setItem(key, value)
    cookies.set(key, value, cookieDays)
  })

/** Starts a session in this view only. The others get it from the app after the login. */
export const saveViewSession = (fields: SessionFields): void => writeSession(fields, viewStore.setItem)

/** Stores a token renewed by the exchange, for all views if they shared the old one. */
export const renewToken = (token: string): void =>
  (cookies.get(keys.token) ? keepSession : saveViewSession)({ token })

/** Also deletes all other data of the member in this view. */
export function dropSession(): void {
  viewStore.clear()
  forgetMember()
}

/** Keeps the view's other data, for screens that go on after a logout. */
export function forgetMember(): void {
  for (const name of Object.values(keys)) {
    viewStore.removeItem(name)
    cookies.remove(name)
  }
  refreshMember()
}
