import { account } from '@common/backend/account'
import { refuse } from '../../core/frame'
import type { ExchangeContext, Member } from '../../core/frame'
import type { Codes } from './codes'
import { longestName } from '../auth/names'
import { background, drawPuzzle, strip } from './drawing'
import { encodePng } from './png'
import type { Tickets } from './tickets'

const purposes = ['REGISTER', 'LOGIN', 'LOGIN1', 'LOGIN_VERIFY', 'RESET', 'BIND', 'CHANGE', 'CLOSURE']
/** These are about the member himself, whatever name the page has for him. */
const ownPurposes = ['CHANGE', 'CLOSURE']

/** How far from the gap the piece may be dropped, as a part of the way that it can move. */
const tolerance = 0.02
const way = background.width - strip.width
const life = 10 * 60_000

const notFitting = refuse({
  en: 'The piece does not fit. Please try again.',
  zh_CN: '拼图位置不正确，请重试',
  zh_TW: '拼圖位置不正確，請重試',
  jp: 'ピースの位置が合っていません。もう一度お試しください。',
  kor: '퍼즐 위치가 맞지 않습니다. 다시 시도해 주세요.',
  vn: 'Mảnh ghép chưa khớp. Vui lòng thử lại.',
})
const noAccount = refuse({
  en: 'Please enter your account first.',
  zh_CN: '请先输入账号',
  zh_TW: '請先輸入帳號',
  jp: '先にアカウントを入力してください。',
  kor: '먼저 계정을 입력해 주세요.',
  vn: 'Vui lòng nhập tài khoản trước.',
})

export type Puzzles = ReturnType<typeof puzzlesArea>

/** The slide puzzle: a new one for each asking, one try each, for one account and purpose. */
export function puzzlesArea(frame: ExchangeContext, tickets: Tickets, codes: Codes) {
  const gaps = new Map<string, { gap: number; until: number }>()

  const subject = (purpose: string | undefined, account: string | undefined, member?: Member) => {
    const who = member && (!account || ownPurposes.includes(purpose ?? '')) ? `#${member.user.id}` : account
    return who && purposes.includes(purpose ?? '')
      ? `${purpose} ${who.toLowerCase().slice(0, longestName)}`
      : undefined
  }

  frame.answer(account.puzzle, ({ fields, member }) => {
    const about = subject(fields.type, fields.username, member)
    if (!about) return noAccount
    const now = frame.clock.now()
    for (const [old, { until }] of gaps) if (until <= now) gaps.delete(old)
    const gap = 45 + Math.floor(frame.chance() * 206)
    gaps.set(about, { gap, until: now + life })
    const { scene, piece } = drawPuzzle(gap, frame.chance)
    const address = (picture: typeof scene) =>
      `data:image/png;base64,${encodePng(picture).toString('base64')}`
    const pictures = { backgroundImage: address(scene), sliderImage: address(piece) }
    return codes.fixed ? { ...pictures, gap } : pictures
  })

  frame.answer(account.solvePuzzle, ({ fields, member }) => {
    const about = subject(fields.type, fields.username, member)
    const puzzle = about && gaps.get(about)
    if (!puzzle || !about) return notFitting
    gaps.delete(about)
    const off = Math.abs(Number(fields.code) - puzzle.gap / way)
    return off <= tolerance ? tickets.issue('puzzle', about) : notFitting
  })

  return {
    /** Was a puzzle solved for this account and purpose? Uses the proof up. */
    solved: (purpose: string, account: string | undefined, token: string | undefined, member?: Member) =>
      tickets.take('puzzle', subject(purpose, account, member) ?? '', token),
  }
}
