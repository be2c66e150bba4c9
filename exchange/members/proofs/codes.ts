import type { Chance } from '../../frame/chance'
import type { Clock } from '../../frame/clock'
import { refuse } from '../../frame/frame'
import type { Refusal } from '../../frame/frame'
import { sixDigits } from '../../frame/secrets'

interface SentCode {
  code: string
  sentAt: number
  wrongTries: number
}

const life = 10 * 60_000
const pause = 30_000
const mostWrongTries = 5
const fixedCode = '123456'

const tooSoon = refuse({
  en: 'A code was sent a moment ago. Please wait 30 seconds before asking for a new one.',
  zh_CN: '验证码刚刚已发送，请在 30 秒后重新获取',
  zh_TW: '驗證碼剛剛已發送，請在 30 秒後重新取得',
  jp: '認証コードは送信済みです。30秒後にもう一度お試しください。',
  kor: '인증 코드가 방금 전송되었습니다. 30초 후에 다시 요청해 주세요.',
  vn: 'Mã vừa được gửi. Vui lòng đợi 30 giây trước khi yêu cầu mã mới.',
})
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
 * Six-digit codes for a phone or an address. They go nowhere but into the exchange's own log. A code belongs to
 * its target and purpose, lives ten minutes, works once and dies after five wrong tries.
 */
export function codeBook(clock: Clock, chance: Chance, log: (line: string) => void) {
  const sent = new Map<string, SentCode>()
  let fixed = false
  const keyOf = (purpose: string, target: string) => `${purpose} ${target.toLowerCase()}`

  /** A caller tries to get past a code. The fifth time it dies. */
  function miss(purpose: string, target: string): void {
    const key = keyOf(purpose, target)
    const held = sent.get(key)
    if (held && ++held.wrongTries >= mostWrongTries) sent.delete(key)
  }

  /** Leaves a right code as it is, and counts a wrong one. */
  function isRight(purpose: string, target: string, code: string | undefined): boolean {
    const held = sent.get(keyOf(purpose, target))
    if (!held || clock.now() - held.sentAt > life) return false
    if (held.code === code) return true
    miss(purpose, target)
    return false
  }

  return {
    /** Every code is "123456" from now on. */
    fix: (on: boolean) => void (fixed = on),
    get fixed() {
      return fixed
    },
    isFixed: (code: string | undefined) => fixed && code === fixedCode,

    /** `shown` names the target in the log where it is something else than a phone or an address. */
    send(purpose: string, target: string, shown = target): Refusal | undefined {
      const key = keyOf(purpose, target)
      const now = clock.now()
      for (const [old, { sentAt }] of sent) if (now - sentAt > life) sent.delete(old)
      const last = sent.get(key)
      if (last && now - last.sentAt < pause) return tooSoon
      const code = fixed ? fixedCode : sixDigits(chance)
      sent.set(key, { code, sentAt: now, wrongTries: 0 })
      log(`code for ${shown} (${purpose}): ${code}`)
      return undefined
    },

    isRight,
    miss,
    /** Uses the code up, or says why it doesn't count. */
    check(purpose: string, target: string, code: string | undefined): Refusal | undefined {
      if (!isRight(purpose, target, code)) return wrongCode
      sent.delete(keyOf(purpose, target))
      return undefined
    },
    wrong: wrongCode,
  }
}
