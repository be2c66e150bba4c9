import type { CookieJar } from '../page/link'
import { phone } from '../phone'

/** The jar holds sessions, so the app names this key among its secrets. */
const key = 'web:cookies'

type Kept = Record<string, { value: string; until: number } | undefined>

/** Cookies without an end are gone with the app, so they never reach the device. */
const brief = new Map<string, string>()

/** Read afresh each time: the app may have been logged out in another browser tab. */
function kept(): Kept {
  try {
    const cookies: unknown = JSON.parse(phone.storage.get(key) || '{}')
    return typeof cookies === 'object' && cookies ? { ...cookies } : {}
  } catch {
    return {}
  }
}

function keep(cookies: Kept): void {
  if (Object.keys(cookies).length) phone.storage.set(key, JSON.stringify(cookies))
  else phone.storage.remove(key)
}

/** The cookies that all web views share. No server is ever sent one of them. */
export const webCookies: CookieJar = {
  get(name) {
    const cookie = kept()[name]
    return brief.get(name) ?? (cookie && cookie.until > Date.now() ? cookie.value : '')
  },
  set(name, value, days) {
    if (days === undefined) {
      webCookies.remove(name)
      brief.set(name, String(value))
    } else {
      brief.delete(name)
      keep({ ...kept(), [name]: { value: String(value), until: Date.now() + days * 86_400_000 } })
    }
  },
  remove(name) {
    brief.delete(name)
    const { [name]: gone, ...others } = kept()
    if (gone) keep(others)
  },
}
