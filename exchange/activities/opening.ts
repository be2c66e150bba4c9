/*
 * Opens mystery boxes and answers the calls that list, open and announce them. What a box holds is
 * drawn when it is first opened, stored in the box and paid out through the awards. From then on
 * the stored content marks the box as opened and is returned for repeated requests. The code
 * relies on a member's boxes being ordered from newest to oldest.
 */
import { boxes as calls } from '@common/backend/rewards'
import type { BoxColour, MysteryBox } from '@common/records/rewards'
import { hour } from '../core/clock'
import { refuse, Refusal } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { translations, inLanguage } from '../core/wording'
import { couponFor } from '../money/coupons'
import type { Awards } from './awards'
import { boxNames, notOpenYet } from './boxes'
import type { Box, Boxes } from './boxes'
import { contentRecord } from './prizes'
import type { Content } from './prizes'

const announcedForMs = hour

const coins = (amount: number): Content => ({ coin: 'USDT', amount })
/**
 * The amount is left out for coupons that have none, such as those for contract trading below.
 */
const coupon = (purpose: keyof typeof couponFor, days: number, amount?: number): Content => ({
  coupon: couponFor[purpose],
  days,
  amount,
})

/** All equally likely. */
const contents: Record<BoxColour, readonly Content[]> = {
  1: [coins(1), coupon('spotFees', 7, 2), coupon('contractFees', 7, 3)],
  2: [coins(2), coins(3), coupon('contractFees', 7, 10), coupon('trial', 7, 20)],
  3: [coins(5), coins(8), coupon('spotFees', 14, 15), coupon('trial', 7, 50)],
  4: [coins(12), coins(20), coupon('trial', 14, 100), coupon('contractTrading', 3)],
  5: [coins(50), coins(88), coupon('trial', 14, 300), coupon('contractTrading', 14)],
}

export type ContentKind = 'coins' | 'coupon'

const errors = {
  unknown: refuse(
    translations(
      'There is no such box.',
      '盲盒不存在',
      '盲盒不存在',
      'この福袋は見つかりません。',
      '존재하지 않는 박스입니다.',
      'Không tìm thấy hộp bí ẩn này.',
    ),
  ),
  expired: refuse(
    translations(
      'This box has expired.',
      '该盲盒已过期',
      '該盲盒已過期',
      'この福袋は期限切れです。',
      '기간이 지난 박스입니다.',
      'Hộp quà này đã hết hạn.',
    ),
  ),
}

export function serveBoxOpening(context: ExchangeContext, boxes: Boxes, awards: Awards) {
  const { clock, random } = context
  // Kind wanted for the next draw, whoever's box it is. Undefined leaves the draw open to the full
  // list.
  let next: ContentKind | undefined

  function drawContent(colour: BoxColour): Content {
    // For colour 1, asking for a coupon keeps two of the three contents; a random value of 0.5
    // then picks index 1, the second of them.
    const possible = contents[colour].filter(
      (content) => !next || 'coupon' in content === (next === 'coupon'),
    )
    // Used up by one draw, so later boxes are random again.
    next = undefined
    return possible[Math.floor(random() * possible.length)] ?? coins(1)
  }

  // 0 is not open yet, 3 expired, 1 anything else. The start belongs to the valid time and the end
  // doesn't. An opened box stays at 1 after its end, because its content is checked first.
  const statusOf = ({ from, until, content }: Box) =>
    from > clock.now() ? 0 : !content && until <= clock.now() ? 3 : 1

  function open(member: number, box: Box): Content | Refusal {
    // Comes before the status check, so the prize of an opened box can be shown again without a
    // second payment.
    if (box.content) return box.content
    const status = statusOf(box)
    // Of the two other states, 3 means expired and 0 means too early.
    if (status !== 1) return status ? errors.expired : notOpenYet
    // Stored before the award is given, so the box already counts as opened when the prize is
    // booked.
    box.content = drawContent(box.colour)
    awards.give(member, { name: boxNames[box.colour], bill: 'mysteryBox' }, box.content)
    return box.content
  }

  context.answerMember(calls.list, ({ fields, member: { user } }) =>
    toCountedPage(boxes.of(user.id), fields, (box): MysteryBox => ({
      blindBoxNo: box.no,
      blindBoxType: box.colour,
      blindBoxStatus: statusOf(box),
      openFlag: box.content ? 1 : 0,
      validityStartTime: box.from,
      validityEndTime: box.until,
    })),
  )
  // Searches the member's own boxes alone, so the number of someone else's box finds nothing.
  const find = (member: number, number?: string) => boxes.of(member).find((box) => box.no === number)

  context.answerMember(calls.open, ({ fields, member: { user }, language }) => {
    const box = find(user.id, fields.blindBoxNo)
    const found = box ? open(user.id, box) : errors.unknown
    // Both an unknown box and a failed opening arrive here as a refusal and are passed on as they
    // are.
    return found instanceof Refusal ? found : contentRecord(found, language)
  })

  context.answerMember(calls.unannounced, ({ member: { user }, language }) => {
    const [newest] = boxes.of(user.id).filter((box) => !box.isAnnounced && !box.content)
    // Looks at the newest candidate alone: if it became valid more than an hour ago, older ones
    // are not announced in its place. A box that starts later passes.
    if (!newest || newest.from < clock.now() - announcedForMs) return undefined
    return {
      blindBoxNo: newest.no,
      blindBoxType: newest.colour,
      blindBoxTypeName: inLanguage(boxNames[newest.colour], language),
    }
  })
  /** Marks a box and all earlier ones as announced. */
  context.answerMember(calls.markAnnounced, ({ fields, member: { user } }) => {
    const owned = boxes.of(user.id)
    const newest = owned.findIndex((box) => box.no === fields.blindBoxNo)
    // The list runs from new to old, so the slice holds the named box and those before it in time.
    // An unknown number gives -1 and marks nothing.
    if (newest >= 0) for (const box of owned.slice(newest)) box.isAnnounced = true
  })

  return {
    setNextContent: (kind: ContentKind) => void (next = kind),
    openOne(member: number): void {
      // Takes the newest box that can be opened now, and does nothing if there is none.
      const box = boxes.of(member).find((candidate) => !candidate.content && statusOf(candidate) === 1)
      if (box) open(member, box)
    },
  }
}
