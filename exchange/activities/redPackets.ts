import { activities } from '@common/backend/activities'
import type { Decimal } from 'decimal.js'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import { lettersAndDigits } from '../frame/secrets'
import { exact, onWire } from '../money/amounts'
import type { Journal } from '../money/journal'
import { free, house } from '../money/purses'

/** The exchange's own red packet: each phone may open it, and each member gets it once. */
export const welcomePacket = 'WELCOME'

/** What somebody has found in a red packet. It waits for him to log in. */
interface Share {
  readonly key: string
  readonly packet: string
  /** The phone on which it was opened: only there can it be paid out. */
  readonly device: string
  readonly coin: string
  readonly amount: Decimal
  /** Who has got it. */
  member?: number
}

const unknownPacket = refuse({
  en: 'This red packet is not available.',
  zh_CN: '该红包不存在或已失效',
  zh_TW: '該紅包不存在或已失效',
  jp: 'このレッドパケットはご利用いただけません。',
  kor: '사용할 수 없는 레드 패킷입니다.',
  vn: 'Lì xì này không còn hiệu lực.',
})
const alreadyTaken = refuse({
  en: 'You have already received this red packet.',
  zh_CN: '您已领取过该红包',
  zh_TW: '您已領取過該紅包',
  jp: 'このレッドパケットはすでに受け取り済みです。',
  kor: '이미 받은 레드 패킷입니다.',
  vn: 'Bạn đã nhận lì xì này rồi.',
})

/** Red packets that are opened by a link, also before their finder has an account. */
export function redPacketsArea(frame: Frame, journal: Journal) {
  const packets = new Map([[welcomePacket, { coin: 'USDT', amount: exact(5) }]])
  const shares: Share[] = []

  frame.answer(activities.openSharedRedPacket, ({ fields: { luckyMoneyNo = '', secret: device } }) => {
    const packet = packets.get(luckyMoneyNo)
    if (!packet || !device) return unknownPacket
    let share = shares.find((each) => each.packet === luckyMoneyNo && each.device === device)
    if (share?.member) return alreadyTaken
    // Who asks again hasn't heard the first answer.
    if (!share) {
      share = { ...packet, key: lettersAndDigits(24, frame.chance), packet: luckyMoneyNo, device }
      shares.push(share)
    }
    return { luckyMoneyKey: share.key, coin: share.coin, amount: onWire(share.amount) }
  })

  frame.answerMember(activities.settleSharedRedPacket, ({ fields, member: { user } }) => {
    const share = shares.find(({ key, device }) => key === fields.luckyMoneyKey && device === fields.secret)
    if (!share) return unknownPacket
    if (!share.member) {
      if (shares.some(({ packet, member }) => packet === share.packet && member === user.id))
        return alreadyTaken
      share.member = user.id
      const bill = { kind: 'packetReceived' } as const
      journal.move(house.marketing, free(user.id), share.coin, share.amount, { received: bill })
    }
    return { openMemberId: share.member, coin: share.coin, amount: onWire(share.amount) }
  })
}
