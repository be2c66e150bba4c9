import { boxes as calls } from '@common/backend/rewards'
import type { BoxColour, MysteryBox } from '@common/records/rewards'
import { hour } from '../frame/clock'
import { refuse, Refusal } from '../frame/frame'
import type { Frame } from '../frame/frame'
import { countedPage } from '../frame/pages'
import { inAll, inLanguage } from '../frame/wording'
import { couponFor } from '../money/coupons'
import type { Awards } from './awards'
import { boxNames, notYet } from './boxes'
import type { Box, Boxes } from './boxes'
import { contentRecord } from './prizes'
import type { Content } from './prizes'

/** A member isn't told of a box that he has had for longer. */
const news = hour

const coins = (amount: number): Content => ({ coin: 'USDT', amount })
const coupon = (purpose: keyof typeof couponFor, days: number, amount?: number): Content => ({
  coupon: couponFor[purpose],
  days,
  amount,
})

/** What can be in a box, each as likely as the others. */
const contents: Record<BoxColour, readonly Content[]> = {
  1: [coins(1), coupon('spotFees', 7, 2), coupon('contractFees', 7, 3)],
  2: [coins(2), coins(3), coupon('contractFees', 7, 10), coupon('trial', 7, 20)],
  3: [coins(5), coins(8), coupon('spotFees', 14, 15), coupon('trial', 7, 50)],
  4: [coins(12), coins(20), coupon('trial', 14, 100), coupon('contractTrading', 3)],
  5: [coins(50), coins(88), coupon('trial', 14, 300), coupon('contractTrading', 14)],
}

/** Coins, or a coupon. */
export type ContentKind = 'coins' | 'coupon'

const no = {
  unknown: refuse(
    inAll(
      'There is no such box.',
      '盲盒不存在',
      '盲盒不存在',
      'この福袋は見つかりません。',
      '존재하지 않는 박스입니다.',
      'Không tìm thấy hộp bí ẩn này.',
    ),
  ),
  expired: refuse(
    inAll(
      'This box has expired.',
      '该盲盒已过期',
      '該盲盒已過期',
      'この福袋は期限切れです。',
      '기간이 지난 박스입니다.',
      'Hộp quà này đã hết hạn.',
    ),
  ),
}

/** Mystery boxes and what is in them. */
export function openingArea(context: Frame, boxes: Boxes, awards: Awards) {
  const { clock, chance } = context
  let next: ContentKind | undefined

  function draw(colour: BoxColour): Content {
    const possible = contents[colour].filter((each) => !next || 'coupon' in each === (next === 'coupon'))
    next = undefined
    return possible[Math.floor(chance() * possible.length)] ?? coins(1)
  }

  const statusOf = ({ from, until, content }: Box) =>
    from > clock.now() ? 0 : !content && until <= clock.now() ? 3 : 1

  /** A member who asks for an open one again hasn't heard what was in it. It is paid out once. */
  function open(member: number, box: Box): Content | Refusal {
    if (box.content) return box.content
    const status = statusOf(box)
    if (status !== 1) return status ? no.expired : notYet
    box.content = draw(box.colour)
    awards.give(member, { name: boxNames[box.colour], bill: 'mysteryBox' }, box.content)
    return box.content
  }

  context.answerMember(calls.list, ({ fields, member: { user } }) =>
    countedPage(boxes.of(user.id), fields, (box): MysteryBox => ({
      blindBoxNo: box.no,
      blindBoxType: box.colour,
      blindBoxStatus: statusOf(box),
      openFlag: box.content ? 1 : 0,
      validityStartTime: box.from,
      validityEndTime: box.until,
    })),
  )
  const find = (member: number, number?: string) => boxes.of(member).find((box) => box.no === number)

  context.answerMember(calls.open, ({ fields, member: { user }, language }) => {
    const box = find(user.id, fields.blindBoxNo)
    const found = box ? open(user.id, box) : no.unknown
    return found instanceof Refusal ? found : contentRecord(found, language)
  })

  context.answerMember(calls.news, ({ member: { user }, language }) => {
    const [newest] = boxes.of(user.id).filter((box) => !box.isTold && !box.content)
    if (!newest || newest.from < clock.now() - news) return undefined
    return {
      blindBoxNo: newest.no,
      blindBoxType: newest.colour,
      blindBoxTypeName: inLanguage(boxNames[newest.colour], language),
    }
  })
  /** A member who has heard of one will find those that came before it, too. */
  context.answerMember(calls.told, ({ fields, member: { user } }) => {
    const its = boxes.of(user.id)
    const newest = its.findIndex((box) => box.no === fields.blindBoxNo)
    if (newest >= 0) for (const box of its.slice(newest)) box.isTold = true
  })

  return {
    /** What will be in the box that is opened next, by any member. */
    nextHolds: (kind: ContentKind) => void (next = kind),
    /** A member opens the newest box that he can. */
    openOne(member: number): void {
      const box = boxes.of(member).find((each) => !each.content && statusOf(each) === 1)
      if (box) open(member, box)
    },
  }
}
