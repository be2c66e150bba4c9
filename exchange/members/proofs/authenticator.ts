/*
 * Makes authenticator secrets, computes the code for a moment and checks an entered one.
 * `acceptsCode` changes the account it gets: a right code moves `authenticatorStep` forward and
 * clears the slips, a wrong one adds a slip, and enough of them pause further tries.
 */
import { createHmac } from 'node:crypto'
import type { Chance } from '../../frame/chance'
import type { Account } from '../register'
import { noSlips, oneMore } from './slips'

const base32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const step = 30_000

/** 160 bits, written so that a person can type them. */
export const newSecret = (chance: Chance) =>
  Array.from({ length: 32 }, () => base32[Math.floor(chance() * base32.length)]).join('')

/** What an authenticator app shows at a moment. */
export function codeAt(secret: string, time: number): string {
  // A letter's place in the alphabet is its value: B is 1, padded to 00001, so 32 letters give 160
  // bits.
  const bits = [...secret].map((letter) => base32.indexOf(letter).toString(2).padStart(5, '0')).join('')
  const key = Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => parseInt(byte, 2)))
  const counter = Buffer.alloc(8)
  counter.writeBigUInt64BE(BigInt(Math.floor(time / step)))
  const hash = createHmac('sha1', key).update(counter).digest()
  // At most 15, so the four bytes read next stay within the hash's 20.
  const offset = (hash.at(-1) ?? 0) & 15
  return String((hash.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0')
}

export type Authenticated = Pick<Account, 'authenticator' | 'authenticatorStep' | 'authenticatorSlips'>

/** Takes a code once; a neighbouring half minute's counts too, as clocks differ. */
export function acceptsCode(account: Authenticated, code: string | undefined, now: number): boolean {
  const { authenticator, authenticatorStep = 0, authenticatorSlips: slips = noSlips } = account
  if (!authenticator || !code || now < slips.restUntil) return false
  // Only a step after the last used one counts, so no code works twice; once the next half
  // minute's code was taken, the current one is refused.
  const used = [0, -1, 1]
    .map((away) => now + away * step)
    .find((time) => codeAt(authenticator, time) === code && Math.floor(time / step) > authenticatorStep)
  if (used === undefined) {
    account.authenticatorSlips = oneMore(slips, now)
    return false
  }
  account.authenticatorSlips = undefined
  account.authenticatorStep = Math.floor(used / step)
  return true
}
