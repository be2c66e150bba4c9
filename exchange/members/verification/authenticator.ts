/*
 * Creates secrets for authenticator apps and checks the time-based six-digit codes calculated from
 * them. A check compares the input with the codes of three neighbouring 30-second steps. It writes
 * the outcome into the account object it is given: the last accepted step, or the failed attempts.
 */
import { createHmac } from 'node:crypto'
import type { Random } from '../../core/random'
import { refuse } from '../../core/context'
import type { Refusal } from '../../core/context'
import type { Account } from '../register'
import { wrongCode } from './codes'
import { noFailedAttempts, addFailedAttempt, tooManyAttempts } from './failedAttempts'

const base32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const stepMs = 30_000

/** 160 bits in base32, which can be typed. */
export const createSecret = (random: Random) =>
  Array.from({ length: 32 }, () => base32[Math.floor(random() * base32.length)]).join('')

export function codeAt(secret: string, time: number): string {
  // Each letter gives five bits, so 32 letters give 160 bits or 20 bytes. Bits left over after the
  // last full byte are dropped.
  const bits = [...secret].map((letter) => base32.indexOf(letter).toString(2).padStart(5, '0')).join('')
  const key = Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => parseInt(byte, 2)))
  const counter = Buffer.alloc(8)
  counter.writeBigUInt64BE(BigInt(Math.floor(time / stepMs)))
  const hash = createHmac('sha1', key).update(counter).digest()
  // The last four bits of the hash choose an offset from 0 to 15, so the four bytes read end
  // within the 20 of SHA-1.
  const offset = (hash.at(-1) ?? 0) & 15
  // The mask drops the top bit, and the padding keeps leading zeros: 81804 becomes "081804".
  return String((hash.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, '0')
}

export type AuthenticatorState = Pick<
  Account,
  'authenticator' | 'authenticatorStep' | 'authenticatorAttempts'
>

const usedCode = refuse({
  en: 'This code has been used already. Your authenticator shows the next one within 30 seconds.',
  zh_CN: '该验证码已使用过，请等待身份验证器在 30 秒内显示新的验证码',
  zh_TW: '此驗證碼已使用過，請等待驗證器在 30 秒內顯示新的驗證碼',
  jp: 'このコードは使用済みです。30秒以内に認証アプリに次のコードが表示されます。',
  kor: '이미 사용한 코드입니다. 30초 안에 인증 앱에 새 코드가 표시됩니다.',
  vn: 'Mã này đã được sử dụng. Ứng dụng xác thực sẽ hiện mã mới trong vòng 30 giây.',
})

/** Neighbouring codes are valid too, because clocks differ. A used code doesn't count as a wrong attempt. */
export function checkAuthenticatorCode(
  account: AuthenticatorState,
  code: string | undefined,
  now: number,
): Refusal | undefined {
  const { authenticator, authenticatorStep = 0, authenticatorAttempts: attempts = noFailedAttempts } = account
  if (!authenticator || !code) return wrongCode
  if (now < attempts.blockedUntil) return tooManyAttempts
  const matchingSteps = [0, -1, 1]
    .map((away) => now + away * stepMs)
    .filter((time) => codeAt(authenticator, time) === code)
    .map((time) => Math.floor(time / stepMs))
  // Accepts only steps after the last accepted one, so no code works twice. Once step 101 was
  // accepted early, during step 100, the code of step 100 counts as used too.
  const newStep = matchingSteps.find((step) => step > authenticatorStep)
  if (newStep === undefined) {
    if (matchingSteps.length) return usedCode
    account.authenticatorAttempts = addFailedAttempt(attempts, now)
    return wrongCode
  }
  account.authenticatorAttempts = undefined
  account.authenticatorStep = newStep
  return undefined
}
