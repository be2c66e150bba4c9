import { ecb } from '@noble/ciphers/aes.js'
import { exchangeNow } from '../time/exchangeTime'

/**
 * Encrypts with AES-ECB and PKCS#7 padding, and returns Base64. `key` has 16, 24 or 32 characters. The back end and payment
 * codes require this format.
 */
export function encryptText(text: string, key: string): string {
  const utf8 = new TextEncoder()
  return btoa(String.fromCharCode(...ecb(utf8.encode(key)).encrypt(utf8.encode(text))))
}

export function decryptText(encrypted: string, key: string): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(encrypted), (character) => character.charCodeAt(0))
    const plain = ecb(new TextEncoder().encode(key)).decrypt(bytes)
    return new TextDecoder('utf-8', { fatal: true }).decode(plain)
  } catch {
    return undefined
  }
}

/** The value of `v` in a member's requests: time and member id, encrypted with the key of the session. */
export function signature(now: number, memberId: string, key: string): string {
  return encryptText(`${now}-${memberId}`, key)
}

/** Signs with the current time. Guests and sessions with an unusable key send the time unencrypted. */
export function signedNow(memberId: string, key: string): string {
  const now = exchangeNow()
  try {
    return memberId && key ? signature(now, memberId, key) : String(now)
  } catch {
    return String(now)
  }
}

/** Returns nothing if `v` wasn't signed with this key. */
export function readSignature(v: string, key: string): { time: number; id: string } | undefined {
  const [, time, id] = /^(\d{1,15})-(.+)$/s.exec(decryptText(v, key) ?? '') ?? []
  return time && id ? { time: Number(time), id } : undefined
}
