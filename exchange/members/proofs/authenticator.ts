import { createHmac } from 'node:crypto'
import type { Chance } from '../../frame/chance'
import type { Account } from '../register'

const base32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const step = 30_000

/** 160 bits, written so that a person can type them. */
export const newSecret = (chance: Chance) =>
  Array.from({ length: 32 }, () => base32[Math.floor(chance() * base32.length)]).join('')

/** What an authenticator app shows at a moment. */
export function codeAt(secret: string, time: number): string {
  const bits = [...secret].map((letter) => base32.indexOf(letter).toString(2).padStart(5, '0')).join('')
  const key = Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => parseInt(byte, 2)))
  const counter = Buffer.alloc(8)
  counter.writeBigUInt64BE(BigInt(Math.floor(time / step)))
  const hash = createHmac('sha1', key).update(counter).digest()
  const offset = (hash.at(-1) ?? 0) & 15
  return String((hash.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0')
}

export type Authenticated = Pick<
  Account,
  'authenticator' | 'authenticatorStep' | 'authenticatorMisses' | 'authenticatorRest'
>

/** Whoever tries many codes has to wait after every fifth, each time twice as long. */
const triesAtOnce = 5
const firstRest = 30_000
const longestRest = 60 * 60_000

/** Takes a code once; a neighbouring half minute's counts too, as clocks differ. */
export function acceptsCode(account: Authenticated, code: string | undefined, now: number): boolean {
  const { authenticator, authenticatorStep = 0, authenticatorRest = 0 } = account
  if (!authenticator || !code || now < authenticatorRest) return false
  const used = [0, -1, 1]
    .map((away) => now + away * step)
    .find((time) => codeAt(authenticator, time) === code && Math.floor(time / step) > authenticatorStep)
  if (used === undefined) {
    const misses = (account.authenticatorMisses ?? 0) + 1
    account.authenticatorMisses = misses
    if (misses % triesAtOnce === 0)
      account.authenticatorRest = now + Math.min(longestRest, firstRest * 2 ** (misses / triesAtOnce - 1))
    return false
  }
  account.authenticatorMisses = 0
  account.authenticatorStep = Math.floor(used / step)
  return true
}
