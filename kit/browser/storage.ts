import type { DeviceStorage } from '../phone'
import { openEncryptor, type Encryptor } from './encryption'

const prefix = 'device:'

/**
 * Device storage in the browser's own. Values of `secrets` lie there only sealed, and are unsealed once at the
 * start, so that the app can read them without waiting.
 */
export async function browserStorage(secrets: string[], openSeal = openEncryptor): Promise<DeviceStorage> {
  /** Values that can't be read from the browser's storage: secrets, and what it had no room for. */
  const held = new Map<string, string>()
  const isSecret = new Set(secrets)
  let sealer: Promise<Encryptor | undefined> | undefined
  let writing: Promise<unknown> = Promise.resolve()

  async function unseal(key: string): Promise<void> {
    const sealed = read(key)
    const before = held.get(key)
    const text = sealed && (await (await (sealer ??= openSeal()))?.unseal(key, sealed).catch(() => ''))
    if (read(key) !== sealed || held.get(key) !== before) return // there is a newer value
    if (text) held.set(key, text)
    else {
      held.delete(key)
      forget(key)
    }
  }

  async function keepSealed(key: string, text: string): Promise<void> {
    const opened = await (sealer ??= openSeal())
    if (held.get(key) !== text) return // there is a newer value
    const sealed = await opened?.seal(key, text)
    if (held.get(key) === text && !(sealed && write(key, sealed))) forget(key)
  }

  // Without a sealed value nothing is waited for: the first picture doesn't come later for it.
  const sealedKeys = secrets.filter(read)
  if (sealedKeys.length) await Promise.all(sealedKeys.map(unseal))

  // The app may be open in a second tab, and a log-out there counts here too.
  const elsewhere = new Map<string, () => void>()
  addEventListener('storage', async (event) => {
    for (const key of new Set([...secrets, ...elsewhere.keys()])) {
      if (event.key !== null && event.key !== prefix + key) continue
      if (isSecret.has(key)) await unseal(key)
      elsewhere.get(key)?.()
    }
  })

  return {
    get: (key) => held.get(key) ?? (isSecret.has(key) ? '' : read(key)),
    set(key, value) {
      const text = String(value)
      if (!isSecret.has(key)) {
        if (write(key, text)) held.delete(key)
        else held.set(key, text)
      } else if (held.get(key) !== text) {
        held.set(key, text)
        writing = Promise.allSettled([writing, keepSealed(key, text)]).then(() => {})
      }
    },
    remove(key) {
      held.delete(key)
      forget(key)
    },
    onElsewhere: (key, listener) => void elsewhere.set(key, listener),
    settled: async () => void (await writing),
  }
}

function read(key: string): string {
  try {
    return localStorage.getItem(prefix + key) ?? ''
  } catch {
    return ''
  }
}

function write(key: string, text: string): boolean {
  try {
    localStorage.setItem(prefix + key, text)
    return true
  } catch {
    return false
  }
}

function forget(key: string): void {
  try {
    localStorage.removeItem(prefix + key)
  } catch {
    // a browser without storage has nothing to forget
  }
}
