/*
 * Makes random numbers, texts and codes, and hashes passwords with scrypt. Texts and codes take
 * their random source as a parameter, so a seeded one makes them repeatable, while salts always
 * come from the system's generator.
 */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'
import { promisify } from 'node:util'
import type { Random } from './random'

/**
 * Six bytes are 48 bits, which a number holds exactly, so the result is at least 0 and below 1.
 */
export const secureRandom: Random = () => randomBytes(6).readUIntBE(0, 6) / 2 ** 48

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

/** Safe in URLs and cookies without encoding. */
export const randomText = (length: number, random: Random) =>
  Array.from({ length }, () => alphabet[Math.floor(random() * alphabet.length)]).join('')

/**
 * Leading zeros are kept: 0.0000425 gives 42 and then "000042".
 */
export const randomCode = (random: Random) => String(Math.floor(random() * 1_000_000)).padStart(6, '0')

const derive = promisify<string, Buffer, number, Buffer>(scrypt)

/**
 * The new salt gives equal passwords different hashes. It is stored in front of the hash, because
 * checkPassword needs it to derive the same bytes again.
 */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16)
  return `${salt.toString('hex')}:${(await derive(password, salt, 32)).toString('hex')}`
}

export async function checkPassword(password?: string, hashed?: string): Promise<boolean> {
  if (!password || !hashed) return false
  const [salt = '', hash = ''] = hashed.split(':')
  // The comparison throws for inputs of different lengths, so a stored hash must have the 32 bytes
  // that derive returns.
  return timingSafeEqual(await derive(password, Buffer.from(salt, 'hex'), 32), Buffer.from(hash, 'hex'))
}
