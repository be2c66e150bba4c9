/*
 * Keeps login sessions in one map by token and decides which member a request belongs to. A
 * session starts live and can become expired or ended, but never live again. Its entry stays in
 * the map, so an old token still gets the fitting refusal: 401 when expired, 4000 when ended or
 * unknown. Lifetimes are checked when a token is looked up, not by a timer. Proof of identity for
 * a sensitive step is kept in the session and is lost with it.
 */
import { readSignature } from '@common/backend/signing'
import type { Random } from './random'
import type { Clock } from './clock'
import { refuse } from './context'
import type { Member, Refusal } from './context'
import { randomText } from './secrets'

export interface ExchangeSession {
  readonly token: string
  /** Signs the requests of this session. */
  readonly key: string
  /**
   * Compared by identity, so the same object has to be used for all sessions of a member.
   */
  readonly member: Member
  /**
   * Reaching endsAt leads to "ended"; "expired" is only set through endAll.
   */
  state: 'live' | 'expired' | 'ended'
  /** Set by the first request, which shows that the login response has arrived. */
  isInUse?: true
  /** The member has confirmed their identity for one step of this kind. */
  verification?: { readonly purpose: VerificationPurpose; readonly until: number }
  /**
   * Infinity for a session without a time limit.
   */
  readonly endsAt: number
}

/** `FIRST` allows adding a phone or mail address, but not replacing one. */
export type VerificationPurpose = 'FIRST' | 'CHANGE' | 'CLOSURE'

export type Sessions = ReturnType<typeof createSessions>

/** Short, because the phone may change hands. */
const verificationLifetimeMs = 10 * 60_000

/**
 * Applies in both directions, so a phone's clock may be slow or fast by this much.
 */
const signatureToleranceMs = 10 * 60_000

export const sessionEnded = refuse(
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
/**
 * Shows the same text as an ended session, and only the code differs.
 */
const expired = refuse(sessionEnded.message, 401)
const badSignature = refuse({
  en: 'The request could not be verified. Please check the time on your phone.',
  zh_CN: '请求校验失败，请检查手机时间',
  zh_TW: '請求驗證失敗，請檢查手機時間',
  jp: 'リクエストを確認できませんでした。端末の時刻をご確認ください。',
  kor: '요청을 확인할 수 없습니다. 휴대폰의 시간을 확인해 주세요.',
  vn: 'Không thể xác minh yêu cầu. Vui lòng kiểm tra giờ trên điện thoại.',
})

export function createSessions(clock: Clock, random: Random) {
  const sessions = new Map<string, ExchangeSession>()
  const listeners: ((member: Member) => void)[] = []
  // Also returns sessions that are no longer live, so that authenticate can tell how they ended.
  const findSession = (token: string | undefined) => {
    const session = sessions.get(token ?? '')
    // A session opened at 5000 with a lifetime of 1000 is over at exactly 6000.
    if (session && session.endsAt <= clock.now()) session.state = 'ended'
    return session
  }
  function of(token: string | undefined): ExchangeSession | undefined {
    const session = findSession(token)
    return session?.state === 'live' ? session : undefined
  }
  return {
    open(member: Member, lifetimeMs = Infinity): ExchangeSession {
      // Determined before the new session is stored. Sessions that never made a request don't
      // count, so a repeated login after a lost response isn't taken for a second phone.
      const isElsewhere = [...sessions.values()].some(
        (other) => other.member === member && other.isInUse && of(other.token),
      )
      const session: ExchangeSession = {
        token: randomText(32, random),
        key: randomText(16, random),
        member,
        state: 'live',
        endsAt: clock.now() + lifetimeMs,
      }
      sessions.set(session.token, session)
      // Runs after the new session is stored, so listeners already find it live.
      if (isElsewhere) for (const read of listeners) read(member)
      return session
    },
    onSecondPhone: (read: (member: Member) => void) => void listeners.push(read),

    of,

    // Replaces an earlier verification, even one for another purpose. Nothing happens without a
    // live session.
    verify(token: string | undefined, purpose: VerificationPurpose): void {
      const session = of(token)
      if (session) session.verification = { purpose, until: clock.now() + verificationLifetimeMs }
    },
    isVerified(token: string | undefined, purpose: VerificationPurpose): boolean {
      const proof = of(token)?.verification
      // Without a proof the purposes differ, so the result is false. At the exact end time the
      // proof no longer counts.
      return proof?.purpose === purpose && proof.until > clock.now()
    },
    endVerification(token: string | undefined): void {
      const session = of(token)
      if (session) session.verification = undefined
    },

    /** `v` may be missing or a plain time, because pages with only a token can't sign. */
    authenticate(token: string | undefined, v: string | undefined): Member | Refusal {
      const session = findSession(token)
      if (!session || session.state === 'ended') return sessionEnded
      if (session.state === 'expired') return expired
      // Set before the signature is checked, so a request that is refused for its signature also
      // marks the session as used.
      session.isInUse = true
      if (!v || /^\d+$/.test(v)) return session.member
      const signed = readSignature(v, session.key)
      // A valid signature of another member or from another time isn't enough. One made 11 minutes
      // ago is off by 660000 ms, above the 600000 allowed.
      const holds =
        signed &&
        signed.id === String(session.member.user.id) &&
        Math.abs(signed.time - clock.now()) <= signatureToleranceMs
      return holds ? session.member : badSignature
    },

    // Unknown and already ended tokens are accepted silently, so a logout can be repeated.
    end(token: string | undefined): void {
      const session = sessions.get(token ?? '')
      if (session) session.state = 'ended'
    },

    // Without a member this affects everyone. Sessions that are already expired or ended keep
    // their state.
    endAll(member?: Member, state: 'expired' | 'ended' = 'ended'): void {
      for (const session of sessions.values())
        if (session.state === 'live' && (!member || session.member === member)) session.state = state
    },
  }
}
