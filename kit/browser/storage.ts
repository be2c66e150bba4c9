import type { DeviceStorage } from '../phone'
import { openEncryptor, type Encryptor } from './encryption'

const prefix = 'device:'

/** Stores values in `localStorage`. Values of `secrets` are encrypted there, and decrypted once at the start. */
export async function browserStorage(secrets: string[], openKey = openEncryptor): Promise<DeviceStorage> {
  /** Secrets, and values for which the browser's storage had no room. */
  const memory = new Map<string, string>()
  const isSecret = new Set(secrets)
  let encryptor: Promise<Encryptor | undefined> | undefined
  let pendingWrites: Promise<unknown> = Promise.resolve()

  async function loadSecret(key: string): Promise<void> {
    const encrypted = readItem(key)
    const previous = memory.get(key)
    const text =
      encrypted && (await (await (encryptor ??= openKey()))?.decrypt(key, encrypted).catch(() => ''))
    if (readItem(key) !== encrypted || memory.get(key) !== previous) return // there is a newer value
    if (text) memory.set(key, text)
    else {
      memory.delete(key)
      removeItem(key)
    }
  }

  async function storeEncrypted(key: string, text: string): Promise<void> {
    const opened = await (encryptor ??= openKey())
    if (memory.get(key) !== text) return // there is a newer value
    const encrypted = await opened?.encrypt(key, text)
    if (memory.get(key) === text && !(encrypted && writeItem(key, encrypted))) removeItem(key)
  }

  // Opening the key delays the first screen, so it is skipped without stored secrets.
  const storedSecrets = secrets.filter(readItem)
  if (storedSecrets.length) await Promise.all(storedSecrets.map(loadSecret))

  // The app may be open in a second tab, where the user logs out.
  const otherTabListeners = new Map<string, () => void>()
  addEventListener('storage', async (event) => {
    for (const key of new Set([...secrets, ...otherTabListeners.keys()])) {
      if (event.key !== null && event.key !== prefix + key) continue
      if (isSecret.has(key)) await loadSecret(key)
      otherTabListeners.get(key)?.()
    }
  })

  return {
    get: (key) => memory.get(key) ?? (isSecret.has(key) ? '' : readItem(key)),
    set(key, value) {
      const text = String(value)
      if (!isSecret.has(key)) {
        if (writeItem(key, text)) memory.delete(key)
        else memory.set(key, text)
      } else if (memory.get(key) !== text) {
        memory.set(key, text)
        pendingWrites = Promise.allSettled([pendingWrites, storeEncrypted(key, text)]).then(() => {})
      }
    },
    remove(key) {
      memory.delete(key)
      removeItem(key)
    },
    onChangeInOtherTab: (key, listener) => void otherTabListeners.set(key, listener),
    settled: async () => void (await pendingWrites),
  }
}

function readItem(key: string): string {
  try {
    return localStorage.getItem(prefix + key) ?? ''
  } catch {
    return ''
  }
}

function writeItem(key: string, text: string): boolean {
  try {
    localStorage.setItem(prefix + key, text)
    return true
  } catch {
    return false
  }
}

function removeItem(key: string): void {
  try {
    localStorage.removeItem(prefix + key)
  } catch {
    // the browser allows no storage
  }
}
