import { codeSentBefore } from '@common/backend/account'
import type { Random } from '../../core/chance'
import type { Clock } from '../../core/clock'
import { refuse } from '../../core/frame'
import type { Refusal } from '../../core/frame'
import { randomCode } from '../../core/secrets'
import { noSlips, oneMore, type FailedAttempts, tooManySlips } from '../verification/failedAttempts'

interface SentCode {
  recipient: string
  code: string
  sentAt: number
}

const life = 10 * 60_000
const pause = 30_000
const slipsLifetimeMs = 24 * 60 * 60_000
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

export type Codes = ReturnType<typeof codeBook>

/**
 * Six-digit codes for a phone or an address. They go nowhere but into the exchange's own log. A code belongs to its recipient
 * and purpose, lives ten minutes and works once. Wrong tries count for the recipient, whatever the code was for: every fifth
 * one voids all that were sent there, and for a while, which doubles each time, no other one is sent.
 */
export function codeBook(clock: Clock, chance: Random, log: (line: string) => void) {
  const sent = new Map<string, SentCode>()
  /** The one whose last slip is oldest comes first. */
  const slips = new Map<string, FailedAttempts & { at: number }>()
  let fixed = false
  const keyOf = (purpose: string, recipient: string) => `${purpose} ${recipient.toLowerCase()}`

  function revoke(recipient: string): void {
    for (const [key, code] of sent) if (code.recipient === recipient.toLowerCase()) sent.delete(key)
  }

  function countSlip(recipient: string): void {
    const at = clock.now()
    const next = oneMore(slips.get(recipient) ?? noSlips, at)
    slips.delete(recipient)
    slips.set(recipient, { ...next, at })
    if (next.restUntil > at) revoke(recipient)
  }

  function removeOld(): void {
    const now = clock.now()
    for (const [key, { sentAt }] of sent) if (now - sentAt > life) sent.delete(key)
    for (const [recipient, { at }] of slips) {
      if (now - at < slipsLifetimeMs) return
      slips.delete(recipient)
    }
  }

  /** Leaves a right code as it is, and counts a wrong one. */
  function isRight(purpose: string, recipient: string, code: string | undefined): boolean {
    const held = sent.get(keyOf(purpose, recipient))
    if (!held || clock.now() - held.sentAt > life) return false
    if (held.code === code) return true
    countSlip(held.recipient)
    return false
  }

  return {
    /** Every code is "123456" from now on. */
    fix: (on: boolean) => void (fixed = on),
    get fixed() {
      return fixed
    },
    isFixed: (code: string | undefined) => fixed && code === fixedCode,

    /** `shownHoldings` names the recipient in the log where it is something else than a phone or an address. */
    send(purpose: string, recipient: string, shown = recipient): Refusal | undefined {
      removeOld()
      const key = keyOf(purpose, recipient)
      const now = clock.now()
      if (now < (slips.get(recipient.toLowerCase())?.restUntil ?? 0)) return tooManySlips
      const last = sent.get(key)
      if (last && now - last.sentAt < pause) return tooSoon
      const code = fixed ? fixedCode : randomCode(chance)
      sent.set(key, { recipient: recipient.toLowerCase(), code, sentAt: now })
      log(`code for ${shown} (${purpose}): ${code}`)
      return undefined
    },

    isRight,
    /** Uses the code up, or says why it doesn't count. */
    check(purpose: string, recipient: string, code: string | undefined): Refusal | undefined {
      if (!isRight(purpose, recipient, code)) return wrongCode
      sent.delete(keyOf(purpose, recipient))
      slips.delete(recipient.toLowerCase())
      return undefined
    },
    /** None that was sent there counts any more. */
    revoke,
    wrong: wrongCode,
  }
}
