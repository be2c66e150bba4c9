/*
 * Keeps the mystery boxes of each member in memory, newest first, along with their names and the
 * refusal for one that is opened too early. Adding a box only stores it closed, with its time
 * span.
 */
import type { BoxColour } from '@common/records/rewards'
import { day } from '../core/clock'
import type { Clock } from '../core/clock'
import { refuse } from '../core/context'
import { translations } from '../core/wording'
import type { Translated } from '../core/wording'
import type { Content } from './prizes'

export const boxNames: Record<BoxColour, Translated> = {
  1: translations('White box', '白色盲盒', '白色盲盒', '白の福袋', '화이트 박스', 'Hộp trắng'),
  2: translations('Cyan box', '青色盲盒', '青色盲盒', '青の福袋', '시안 박스', 'Hộp xanh'),
  3: translations('Red box', '红色盲盒', '紅色盲盒', '赤の福袋', '레드 박스', 'Hộp đỏ'),
  4: translations('Purple box', '紫色盲盒', '紫色盲盒', '紫の福袋', '퍼플 박스', 'Hộp tím'),
  5: translations('Gold box', '金色盲盒', '金色盲盒', '金の福袋', '골드 박스', 'Hộp vàng'),
}

export const notOpenYet = refuse(
  translations(
    'This box can’t be opened yet.',
    '该盲盒尚未到开启时间',
    '該盲盒尚未到開啟時間',
    'この福袋はまだ開けられません。',
    '아직 열 수 없는 박스입니다.',
    'Chưa đến lúc mở hộp bí ẩn này.',
  ),
)

/**
 * Counted from `from`, not from the adding: a box that opens in two days lasts until day nine.
 */
const lifetimeMs = 7 * day

export interface Box {
  readonly no: string
  readonly colour: BoxColour
  readonly from: number
  readonly until: number
  /** Set once the box is open. */
  content?: Content
  isAnnounced: boolean
}

export type Boxes = ReturnType<typeof createBoxes>

export function createBoxes(clock: Pick<Clock, 'now'>) {
  const owned = new Map<number, Box[]>()
  const of = (member: number): readonly Box[] => owned.get(member) ?? []
  return {
    of,
    add(member: number, colour: BoxColour, from = clock.now()): void {
      // The third box of member 7 becomes B70003. Numbers stay distinct for a member only while no
      // box is removed from the list.
      const no = `B${member}${String(of(member).length + 1).padStart(4, '0')}`
      owned.set(member, [{ no, colour, from, until: from + lifetimeMs, isAnnounced: false }, ...of(member)])
    },
  }
}
