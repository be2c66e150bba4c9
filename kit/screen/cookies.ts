import type { CookieJar } from '../page/link'
import { phone } from '../phone'

/** Contains session tokens, so the app lists this key among its secrets. */
const key = 'web:cookies'

type StoredCookies = Record<string, { value: string; until: number } | undefined>

/** Cookies without an expiry last until the app ends, so they are never stored. */
const sessionCookies = new Map<string, string>()

/** Not cached: the user may have logged out in another browser tab. */
function readCookies(): StoredCookies {
  try {
    const cookies: unknown = JSON.parse(phone.storage.get(key) || '{}')
    return typeof cookies === 'object' && cookies ? { ...cookies } : {}
  } catch {
    return {}
  }
}

function writeCookies(cookies: StoredCookies): void {
  if (Object.keys(cookies).length) phone.storage.set(key, JSON.stringify(cookies))
  else phone.storage.remove(key)
}

export const webCookies: CookieJar = {
  get(name) {
    const cookie = readCookies()[name]
    return sessionCookies.get(name) ?? (cookie && cookie.until > Date.now() ? cookie.value : '')
  },
  set(name, value, days) {
    if (days === undefined) {
      webCookies.remove(name)
      sessionCookies.set(name, String(value))
    } else {
      sessionCookies.delete(name)
      writeCookies({
        ...readCookies(),
        [name]: { value: String(value), until: Date.now() + days * 86_400_000 },
      })
    }
  },
  remove(name) {
    sessionCookies.delete(name)
    const { [name]: removed, ...others } = readCookies()
    if (removed) writeCookies(others)
  },
}
