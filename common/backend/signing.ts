import { ecb } from '@noble/ciphers/aes.js'
import { exchangeNow } from '../time/exchangeTime'

/**
 * Text as AES in ECB mode with PKCS#7 padding, in standard Base64. The bytes of `key` are the key: 16, 24 or 32 of
 * them. The back end and the makers of payment codes fix this form.
 */
export function encryptText(text: string, key: string): string {
  const utf8 = new TextEncoder()
  return btoa(String.fromCharCode(...ecb(utf8.encode(key)).encrypt(utf8.encode(text))))
}

/** Nothing when the text was made with another key, is cut short or isn't such a text at all. */
export function decryptText(encrypted: string, key: string): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(encrypted), (character) => character.charCodeAt(0))
    const plain = ecb(new TextEncoder().encode(key)).decrypt(bytes)
    return new TextDecoder('utf-8', { fatal: true }).decode(plain)
  } catch {
    return undefined
  }
}

/** What a logged-in member's requests carry as `v`: who asks, and when, under the session's key. */
export function signature(now: number, memberId: string, key: string): string {
  return encryptText(`${now}-${memberId}`, key)
}

/** The same at this moment. Guests, and a session whose key can't sign, say the time in clear. */
export function signedNow(memberId: string, key: string): string {
  const now = exchangeNow()
  try {
    return memberId && key ? signature(now, memberId, key) : String(now)
  } catch {
    return String(now)
  }
}

/** Who signed and when; nothing when `v` wasn't signed with this key. */
export function readSignature(v: string, key: string): { time: number; id: string } | undefined {
  const [, time, id] = /^(\d{1,15})-(.+)$/s.exec(decryptText(v, key) ?? '') ?? []
  return time && id ? { time: Number(time), id } : undefined
}
