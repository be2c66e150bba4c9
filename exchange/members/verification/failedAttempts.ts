/*
 * Calculates how long wrong codes block further attempts. Nothing is stored here: callers keep the
 * returned value and drop it after a correct code.
 */
import { refuse } from '../../core/context'

export const tooManyAttempts = refuse({
  en: 'The code was wrong too often. Please wait a while and try again.',
  zh_CN: '验证码错误次数过多，请稍后再试',
  zh_TW: '驗證碼錯誤次數過多，請稍後再試',
  jp: 'コードの誤入力が続きました。しばらくしてからもう一度お試しください。',
  kor: '코드를 여러 번 잘못 입력했습니다. 잠시 후 다시 시도해 주세요.',
  vn: 'Bạn đã nhập sai mã quá nhiều lần. Vui lòng đợi một lát rồi thử lại.',
})

export interface FailedAttempts {
  count: number
  blockedUntil: number
}

/** Every fifth failed attempt blocks further ones, each time twice as long. */
const attemptsPerRound = 5
const minBlockMs = 30_000
const maxBlockMs = 60 * 60_000

export const noFailedAttempts: Readonly<FailedAttempts> = { count: 0, blockedUntil: 0 }

export function addFailedAttempt({ count, blockedUntil }: FailedAttempts, now: number): FailedAttempts {
  const more = count + 1
  const round = more / attemptsPerRound
  // The 5th failure blocks for 30 seconds, the 10th for 60 and the 15th for 120. From the 40th on,
  // the limit of an hour applies.
  return Number.isInteger(round)
    ? { count: more, blockedUntil: now + Math.min(maxBlockMs, minBlockMs * 2 ** (round - 1)) }
    : { count: more, blockedUntil }
}
