/*
 * Serves slider puzzles and exchanges a solved one for a ticket. The first endpoint remembers the
 * position of the gap and sends the pictures; the second compares the slider's position with it
 * and issues the ticket. `isSolved` consumes that ticket when the protected action follows. All
 * three build the same key from purpose and account, so a solution for one account or purpose is
 * of no use for another.
 */
import { account } from '@common/backend/account'
import { refuse } from '../../core/context'
import type { ExchangeContext, Member } from '../../core/context'
import type { Codes } from './codes'
import { maxNameLength } from '../auth/names'
import { background, drawPuzzle, strip } from './drawing'
import { encodePng } from './png'
import type { Tickets } from './tickets'

const purposes = ['REGISTER', 'LOGIN', 'LOGIN1', 'LOGIN_VERIFY', 'RESET', 'BIND', 'CHANGE', 'CLOSURE']
/** These concern the logged-in member, regardless of the name sent. */
const memberPurposes = ['CHANGE', 'CLOSURE']

/** Maximum distance from the gap, as a share of the slider's range. */
const tolerance = 0.02
/**
 * 260 pixels, the farthest that the piece can move.
 */
const sliderRange = background.width - strip.width
const lifetimeMs = 10 * 60_000

const notSolved = refuse({
  en: 'The piece does not fit. Please try again.',
  zh_CN: '拼图位置不正确，请重试',
  zh_TW: '拼圖位置不正確，請重試',
  jp: 'ピースの位置が合っていません。もう一度お試しください。',
  kor: '퍼즐 위치가 맞지 않습니다. 다시 시도해 주세요.',
  vn: 'Mảnh ghép chưa khớp. Vui lòng thử lại.',
})
const missingAccount = refuse({
  en: 'Please enter your account first.',
  zh_CN: '请先输入账号',
  zh_TW: '請先輸入帳號',
  jp: '先にアカウントを入力してください。',
  kor: '먼저 계정을 입력해 주세요.',
  vn: 'Vui lòng nhập tài khoản trước.',
})

export type Puzzles = ReturnType<typeof servePuzzles>

/** Each puzzle allows one attempt, for one account and purpose. */
export function servePuzzles(context: ExchangeContext, tickets: Tickets, codes: Codes) {
  const gaps = new Map<string, { gap: number; until: number }>()

  // Uses the member's id if no account was sent or the purpose concerns the member, otherwise the
  // account in lower case. An unknown purpose or a missing recipient gives undefined.
  const puzzleKey = (purpose: string | undefined, account: string | undefined, member?: Member) => {
    const recipient =
      member && (!account || memberPurposes.includes(purpose ?? '')) ? `#${member.user.id}` : account
    return recipient && purposes.includes(purpose ?? '')
      ? `${purpose} ${recipient.toLowerCase().slice(0, maxNameLength)}`
      : undefined
  }

  context.answer(account.puzzle, ({ fields, member }) => {
    const about = puzzleKey(fields.type, fields.username, member)
    if (!about) return missingAccount
    const now = context.clock.now()
    for (const [old, { until }] of gaps) if (until <= now) gaps.delete(old)
    // From 45 to 250, so the strip of 50 pixels ends at 300 or before, within the width of 310.
    const gap = 45 + Math.floor(context.random() * 206)
    // Replaces an earlier puzzle with the same key, whose pictures are then worthless.
    gaps.set(about, { gap, until: now + lifetimeMs })
    const { scene, piece } = drawPuzzle(gap, context.random)
    const address = (picture: typeof scene) =>
      `data:image/png;base64,${encodePng(picture).toString('base64')}`
    const pictures = { backgroundImage: address(scene), sliderImage: address(piece) }
    // Reveals the solution only while fixed codes are switched on.
    return codes.fixed ? { ...pictures, gap } : pictures
  })

  context.answer(account.solvePuzzle, ({ fields, member }) => {
    const about = puzzleKey(fields.type, fields.username, member)
    const puzzle = about && gaps.get(about)
    if (!puzzle || !about) return notSolved
    // Removed before the comparison, so a wrong answer uses the puzzle up as well.
    gaps.delete(about)
    // The client sends a share of the range. A gap of 130 is 0.5, so 0.51 fits and 0.53 doesn't. A
    // missing or malformed number gives NaN, which fails the comparison below.
    const off = Math.abs(Number(fields.code) - puzzle.gap / sliderRange)
    return off <= tolerance ? tickets.issue('puzzle', about) : notSolved
  })

  return {
    /** Consumes the token. */
    isSolved: (purpose: string, account: string | undefined, token: string | undefined, member?: Member) =>
      tickets.consume('puzzle', puzzleKey(purpose, account, member) ?? '', token),
  }
}
