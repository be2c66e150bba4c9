/**
 * Seals texts with a key that the browser never gives out, not even to this page: a thief who copies the stored
 * values can't read them. Each seal holds for one name, so that values can't be exchanged for each other either.
 */
export interface Encryptor {
  seal(name: string, text: string): Promise<string>
  /** Fails on anything that wasn't sealed here under this name. */
  unseal(name: string, sealed: string): Promise<string>
}

/** Nothing where the browser has no cryptography for this page (plain http) or no place to keep the key. */
export async function openEncryptor(): Promise<Encryptor | undefined> {
  if (!globalThis.crypto?.subtle) return undefined
  try {
    // An iPhone may have lost touch with its own database: the next attempt finds it again. Without the key the member would
    // be logged out.
    return sealerWith(await keptKey().catch(keptKey))
  } catch {
    return undefined
  }
}

function sealerWith(key: CryptoKey): Encryptor {
  const rule = (name: string, iv: Uint8Array<ArrayBuffer>) => ({
    name: 'AES-GCM',
    iv,
    additionalData: new TextEncoder().encode(name),
  })
  return {
    async seal(name, text) {
      const iv = crypto.getRandomValues(new Uint8Array(12))
      const sealed = await crypto.subtle.encrypt(rule(name, iv), key, new TextEncoder().encode(text))
      return btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)))
    },
    async unseal(name, sealed) {
      const bytes = Uint8Array.from(atob(sealed), (letter) => letter.charCodeAt(0))
      const text = await crypto.subtle.decrypt(rule(name, bytes.slice(0, 12)), key, bytes.slice(12))
      return new TextDecoder().decode(text)
    },
  }
}

/** The device's own key, made at first use. Two pages that start at the same time end up with the same one. */
async function keptKey(): Promise<CryptoKey> {
  const opening = indexedDB.open('device')
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys')
  const database = await done(opening)
  try {
    const kept = await done(keys(database).get('seal'))
    if (kept) return kept
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ])
    const store = keys(database)
    const other = await done(store.get('seal'))
    if (other) return other
    await done(store.put(fresh, 'seal'))
    return fresh
  } finally {
    database.close()
  }
}

const keys = (database: IDBDatabase) => database.transaction('keys', 'readwrite').objectStore('keys')

function done<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
