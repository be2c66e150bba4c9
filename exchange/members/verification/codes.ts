/*
 * Issues and checks the six-digit codes that confirm a recipient for a purpose such as a login.
 * `send` stores a code, and `check` compares and consumes it. Wrong codes are counted per
 * recipient over all purposes, so switching the purpose gives no extra guesses. Both maps live in
 * memory and are tidied whenever a code is requested.
 */
import { codeSentBefore } from '@common/backend/account'
import type { Random } from '../../core/random'
import type { Clock } from '../../core/clock'
import { refuse } from '../../core/context'
import type { Refusal } from '../../core/context'
import { randomCode } from '../../core/secrets'
import { noFailedAttempts, addFailedAttempt, type FailedAttempts, tooManyAttempts } from './failedAttempts'

interface SentCode {
  /**
   * In lower case, like the keys of `attempts`, so that the spelling of an address makes no
   * difference.
   */
  recipient: string
  code: string
  sentAt: number
}

const lifetimeMs = 10 * 60_000
const resendDelayMs = 30_000
/**
 * Runs from the latest wrong code, so each further one prolongs the memory of the earlier ones.
 */
const attemptsLifetimeMs = 24 * 60 * 60_000
const fixedCode = '123456'

const tooSoon = refuse(
  {
    en: 'A code was sent a moment ago. Please wait 30 seconds before asking for a new one.',
    zh_CN: '验证码刚刚已发送，请在 30 秒后重新获取',
    zh_TW: '驗證碼剛剛已發送，請在 30 秒後重新取得',
    jp: '認証コードは送信済みです。30秒後にもう一度お試しください。',
    kor: '인증 코드가 방금 전송되었습니다. 30초 후에 다시 요청해 주세요.',
    vn: 'Mã vừa được gửi. Vui lòng đợi 30 giây trước khi yêu cầu mã mới.',
  },
  codeSentBefore,
)
export const wrongCode = refuse({
  en: 'The verification code is wrong or has expired.',
  zh_CN: '验证码错误或已失效',
  zh_TW: '驗證碼錯誤或已失效',
  jp: '認証コードが正しくないか、有効期限が切れています。',
  kor: '인증 코드가 잘못되었거나 만료되었습니다.',
  vn: 'Mã xác minh không đúng hoặc đã hết hạn.',
})

export type Codes = ReturnType<typeof createCodes>

/**
 * Codes only appear in the log. Each is valid for ten minutes, once, for one purpose. Every fifth wrong code
 * of a recipient voids all their codes and blocks new ones, each time twice as long.
 */
export function createCodes(clock: Clock, random: Random, log: (line: string) => void) {
  // Keyed by purpose and recipient, so a new code replaces the previous one for the same purpose.
  const sent = new Map<string, SentCode>()
  /** The oldest first. */
  const attempts = new Map<string, FailedAttempts & { at: number }>()
  let fixed = false
  const keyOf = (purpose: string, recipient: string) => `${purpose} ${recipient.toLowerCase()}`

  function revoke(recipient: string): void {
    for (const [key, code] of sent) if (code.recipient === recipient.toLowerCase()) sent.delete(key)
  }

  // Expects the recipient in lower case, as stored in `SentCode`.
  function countFailedAttempt(recipient: string): void {
    const at = clock.now()
    const next = addFailedAttempt(attempts.get(recipient) ?? noFailedAttempts, at)
    // Setting an existing key would keep its old position in the map. Deleting it first moves it
    // to the end, which keeps the order that `removeOld` relies on.
    attempts.delete(recipient)
    attempts.set(recipient, { ...next, at })
    if (next.blockedUntil > at) revoke(recipient)
  }

  function removeOld(): void {
    const now = clock.now()
    for (const [key, { sentAt }] of sent) if (now - sentAt > lifetimeMs) sent.delete(key)
    for (const [recipient, { at }] of attempts) {
      // The entries are sorted by time, so all later ones are recent too.
      if (now - at < attemptsLifetimeMs) return
      attempts.delete(recipient)
    }
  }

  /** Counts a wrong code, but doesn't consume a correct one. */
  function isCorrect(purpose: string, recipient: string, code: string | undefined): boolean {
    const sentCode = sent.get(keyOf(purpose, recipient))
    // Without a valid code there is nothing to guess, so this doesn't count as a wrong attempt.
    if (!sentCode || clock.now() - sentCode.sentAt > lifetimeMs) return false
    if (sentCode.code === code) return true
    countFailedAttempt(sentCode.recipient)
    return false
  }

  return {
    /** Makes every code "123456". */
    fix: (on: boolean) => void (fixed = on),
    // A getter, so that callers see the current setting and not the one at creation.
    get fixed() {
      return fixed
    },
    isFixed: (code: string | undefined) => fixed && code === fixedCode,

    /** `recipientLabel` replaces the recipient in the log. */
    send(purpose: string, recipient: string, recipientLabel = recipient): Refusal | undefined {
      removeOld()
      const key = keyOf(purpose, recipient)
      const now = clock.now()
      if (now < (attempts.get(recipient.toLowerCase())?.blockedUntil ?? 0)) return tooManyAttempts
      const last = sent.get(key)
      // The delay applies per purpose: a code for a login doesn't hold up one for a reset.
      if (last && now - last.sentAt < resendDelayMs) return tooSoon
      const code = fixed ? fixedCode : randomCode(random)
      sent.set(key, { recipient: recipient.toLowerCase(), code, sentAt: now })
      log(`code for ${recipientLabel} (${purpose}): ${code}`)
      return undefined
    },

    isCorrect,
    /** Consumes the code, or returns the refusal. */
    check(purpose: string, recipient: string, code: string | undefined): Refusal | undefined {
      if (!isCorrect(purpose, recipient, code)) return wrongCode
      sent.delete(keyOf(purpose, recipient))
      // Clears the count for all purposes, not just for this one.
      attempts.delete(recipient.toLowerCase())
      return undefined
    },
    revoke,
    wrong: wrongCode,
  }
}
