/**
 * Encrypts texts with a key that can't be exported, so copied storage is unreadable. Each text is bound to its name and can't
 * be decrypted under another one.
 */
export interface Encryptor {
  encrypt(name: string, text: string): Promise<string>
  /** Rejects anything that wasn't encrypted on this device under this name. */
  decrypt(name: string, encrypted: string): Promise<string>
}

/** Resolves with `undefined` without cryptography (plain http) or without a database for the key. */
export async function openEncryptor(): Promise<Encryptor | undefined> {
  if (!globalThis.crypto?.subtle) return undefined
  try {
    // On iPhones the first access to the database may fail. Without the key the user would be logged out.
    return createEncryptor(await loadKey().catch(loadKey))
  } catch {
    return undefined
  }
}

function createEncryptor(key: CryptoKey): Encryptor {
  const algorithm = (name: string, iv: Uint8Array<ArrayBuffer>) => ({
    name: 'AES-GCM',
    iv,
    additionalData: new TextEncoder().encode(name),
  })
  return {
    async encrypt(name, text) {
      const iv = crypto.getRandomValues(new Uint8Array(12))
      const encrypted = await crypto.subtle.encrypt(algorithm(name, iv), key, new TextEncoder().encode(text))
      return btoa(String.fromCharCode(...iv, ...new Uint8Array(encrypted)))
    },
    async decrypt(name, encrypted) {
      const bytes = Uint8Array.from(atob(encrypted), (letter) => letter.charCodeAt(0))
      const text = await crypto.subtle.decrypt(algorithm(name, bytes.slice(0, 12)), key, bytes.slice(12))
      return new TextDecoder().decode(text)
    },
  }
}

const keyId = 'seal'

/** Two pages that start at the same time get the same key. */
async function loadKey(): Promise<CryptoKey> {
  const openRequest = indexedDB.open('device')
  openRequest.onupgradeneeded = () => openRequest.result.createObjectStore('keys')
  const database = await resultOf(openRequest)
  try {
    const storedKey = await resultOf(keyStore(database).get(keyId))
    if (storedKey) return storedKey
    const newKey = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ])
    const store = keyStore(database)
    const otherKey = await resultOf(store.get(keyId))
    if (otherKey) return otherKey
    await resultOf(store.put(newKey, keyId))
    return newKey
  } finally {
    database.close()
  }
}

const keyStore = (database: IDBDatabase) => database.transaction('keys', 'readwrite').objectStore('keys')

function resultOf<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
