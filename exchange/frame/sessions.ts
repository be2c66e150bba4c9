import { readSignature } from '@common/backend/signing'
import type { Chance } from './chance'
import type { Clock } from './clock'
import { refuse } from './frame'
import type { Member, Refusal } from './frame'
import { lettersAndDigits } from './secrets'

export interface ExchangeSession {
  readonly token: string
  /** Signs the requests of this session. */
  readonly key: string
  readonly member: Member
  state: 'live' | 'expired' | 'ended'
  /** A phone has it: the answer with which it was given out has arrived. */
  isInUse?: true
  /** The member has shown again who he is, for one step of this kind. */
  proof?: { readonly purpose: ProofPurpose; readonly until: number }
  /** When it ends by itself. */
  readonly endsAt: number
}

/** `FIRST` is worth less than `CHANGE`: a phone or an address may join what is bound, and nothing takes its place. */
export type ProofPurpose = 'FIRST' | 'CHANGE' | 'CLOSURE'

export type Sessions = ReturnType<typeof sessionBook>

/** So long does a proof hold. By then the phone may be in other hands. */
const proofLife = 10 * 60_000

/** How far a signed time may lie from the exchange's own. */
const signatureLife = 10 * 60_000

export const sessionGone = refuse(
  {
    en: 'Your session has ended. Please log in again.',
    zh_CN: '登录已失效，请重新登录',
    zh_TW: '登入已失效，請重新登入',
    jp: 'セッションが終了しました。もう一度ログインしてください。',
    kor: '로그인이 만료되었습니다. 다시 로그인해 주세요.',
    vn: 'Phiên đăng nhập đã kết thúc. Vui lòng đăng nhập lại.',
  },
  4000,
)
const expired = refuse(sessionGone.message, 401)
const badSignature = refuse({
  en: 'The request could not be verified. Please check the time on your phone.',
  zh_CN: '请求校验失败，请检查手机时间',
  zh_TW: '請求驗證失敗，請檢查手機時間',
  jp: 'リクエストを確認できませんでした。端末の時刻をご確認ください。',
  kor: '요청을 확인할 수 없습니다. 휴대폰의 시간을 확인해 주세요.',
  vn: 'Không thể xác minh yêu cầu. Vui lòng kiểm tra giờ trên điện thoại.',
})

export function sessionBook(clock: Clock, chance: Chance) {
  const sessions = new Map<string, ExchangeSession>()
  const readers: ((member: Member) => void)[] = []
  const known = (token: string | undefined) => {
    const session = sessions.get(token ?? '')
    if (session && session.endsAt <= clock.now()) session.state = 'ended'
    return session
  }
  /** The live session of a token. */
  function of(token: string | undefined): ExchangeSession | undefined {
    const session = known(token)
    return session?.state === 'live' ? session : undefined
  }
  return {
    open(member: Member, life = Infinity): ExchangeSession {
      const isElsewhere = [...sessions.values()].some(
        (its) => its.member === member && its.isInUse && of(its.token),
      )
      const session: ExchangeSession = {
        token: lettersAndDigits(32, chance),
        key: lettersAndDigits(16, chance),
        member,
        state: 'live',
        endsAt: clock.now() + life,
      }
      sessions.set(session.token, session)
      if (isElsewhere) for (const read of readers) read(member)
      return session
    },
    /** Hears of members who were logged in already, and now are on one phone more. */
    onSecondPhone: (read: (member: Member) => void) => void readers.push(read),

    of,

    prove(token: string | undefined, purpose: ProofPurpose): void {
      const session = of(token)
      if (session) session.proof = { purpose, until: clock.now() + proofLife }
    },
    isProven(token: string | undefined, purpose: ProofPurpose): boolean {
      const proof = of(token)?.proof
      return proof?.purpose === purpose && proof.until > clock.now()
    },
    /** What the proof was given for is done. */
    endProof(token: string | undefined): void {
      const session = of(token)
      if (session) session.proof = undefined
    },

    /** Who asks? A page that was handed a token alone can't sign, so `v` may be missing or a bare time. */
    recognise(token: string | undefined, v: string | undefined): Member | Refusal {
      const session = known(token)
      if (!session || session.state === 'ended') return sessionGone
      if (session.state === 'expired') return expired
      session.isInUse = true
      if (!v || /^\d+$/.test(v)) return session.member
      const signed = readSignature(v, session.key)
      const holds =
        signed &&
        signed.id === String(session.member.user.id) &&
        Math.abs(signed.time - clock.now()) <= signatureLife
      return holds ? session.member : badSignature
    },

    end(token: string | undefined): void {
      const session = sessions.get(token ?? '')
      if (session) session.state = 'ended'
    },

    /** Without a member: everybody's. */
    endAll(member?: Member, state: 'expired' | 'ended' = 'ended'): void {
      for (const session of sessions.values())
        if (session.state === 'live' && (!member || session.member === member)) session.state = state
    },
  }
}
