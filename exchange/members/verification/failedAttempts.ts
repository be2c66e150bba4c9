import { refuse } from '../../core/frame'

export const tooManySlips = refuse({
  en: 'The code was wrong too often. Please wait a while and try again.',
  zh_CN: '验证码错误次数过多，请稍后再试',
  zh_TW: '驗證碼錯誤次數過多，請稍後再試',
  jp: 'コードの誤入力が続きました。しばらくしてからもう一度お試しください。',
  kor: '코드를 여러 번 잘못 입력했습니다. 잠시 후 다시 시도해 주세요.',
  vn: 'Bạn đã nhập sai mã quá nhiều lần. Vui lòng đợi một lát rồi thử lại.',
})

/** How often a caller was wrong in a row, and until when nothing of his is looked at for that. */
export interface FailedAttempts {
  count: number
  restUntil: number
}

/** Whoever guesses has to wait after every fifth slip, each time twice as long. */
const triesAtOnce = 5
const firstRest = 30_000
const longestRest = 60 * 60_000

export const noSlips: Readonly<FailedAttempts> = { count: 0, restUntil: 0 }

export function oneMore({ count, restUntil }: FailedAttempts, now: number): FailedAttempts {
  const more = count + 1
  const round = more / triesAtOnce
  return Number.isInteger(round)
    ? { count: more, restUntil: now + Math.min(longestRest, firstRest * 2 ** (round - 1)) }
    : { count: more, restUntil }
}
