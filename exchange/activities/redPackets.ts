import { redPackets } from '@common/backend/redPackets'
import type { NewRedPacket } from '@common/backend/redPackets'
import type { PacketKind, RedPacket } from '@common/records/packets'
import { refuse, Refusal } from '../frame/frame'
import type { Call, Frame, Member } from '../frame/frame'
import { countedPage } from '../frame/pages'
import type { MoneyCodes } from '../members/moneyCodes'
import { moneyLock } from '../members/moneyLock'
import { noSlips, oneMore, type Slips } from '../members/proofs/slips'
import type { Members } from '../members/register'
import { amountFrom, exact, onWire } from '../money/amounts'
import type { Coins } from '../money/coins'
import { balanceTooSmall } from '../money/journal'
import type { Journal } from '../money/journal'
import { shownTo } from '../money/memberTransfers'
import { free } from '../money/purses'
import { packetBook } from './packetBook'
import type { Packet, Share, Wish } from './packetBook'
import { errors } from './packetWords'

/** The exchange's own red packet, for everybody. */
export const welcomePacket = 'WELCOME'

const purpose = 'RED_PACKET'
/** In USDT. */
const smallest = 10
const kinds: readonly PacketKind[] = [1, 2, 3]

interface Dependencies {
  ledger: Journal
  members: Members
  coins: Coins
  codes: MoneyCodes
}

/** Members send coins to many people at once. Links are opened also by those who have no account yet. */
export function redPacketsArea(context: Frame, { ledger, members, coins, codes }: Dependencies) {
  const book = packetBook({ ...context, ledger, coins })
  book.send({ coin: 'USDT', total: exact(5000), count: 1000, days: 7, kind: 2 }, welcomePacket)

  /** A whole number within limits. */
  const countFrom = (text = '', max: number) =>
    /^\d{1,4}$/.test(text) && Number(text) >= 1 && Number(text) <= max ? Number(text) : undefined

  function read(fields: Call<NewRedPacket>['fields'], member: Member): Wish | Refusal {
    const lock = moneyLock(member)
    if (lock) return lock
    const [count, days] = [countFrom(fields.number, 1000), countFrom(fields.expiration, 7)]
    const total = amountFrom(fields.totalAmount)
    const coin = coins.byCode(fields.coin)
    const kind = kinds.find((each) => String(each) === fields.type)
    if (!count || !days || !total || total.decimalPlaces() > 4 || !coin || !kind) return errors.badTerms
    if (total.times(coins.price(coin.code)).lessThan(smallest)) return errors.tooSmall
    if (total.greaterThan(ledger.balance(free(member.user.id), coin.code))) return balanceTooSmall
    const code = kind === 3 ? (fields.password ?? '').trim() : undefined
    if (code !== undefined && (code.length < 4 || code.length > 20)) return errors.badCode
    if (code && book.byCode(code)?.isOver === false) return errors.codeUsed
    return {
      sender: members.of(member),
      coin: coin.code,
      total,
      count,
      days,
      kind,
      code,
      isForNewMembers: fields.openType === '2',
      isForFriends: fields.onlyInvite === 'true',
    }
  }

  context.answerMember(redPackets.sendCode, ({ fields, member }) =>
    codes.send(purpose, member, fields.sendType),
  )
  context.answerMember(redPackets.create, ({ fields, member }) => {
    const wish = read(fields, member)
    if (wish instanceof Refusal) return wish
    const { emailCode, phoneCode: mobileCode, googleCode } = fields
    const refusal = codes.check(purpose, member, { emailCode, mobileCode, googleCode })
    if (refusal) return refuse(refusal.message, 501)
    const packet = book.send(wish)
    return packet instanceof Refusal ? packet : recordOf(packet)
  })

  context.answerMember(redPackets.sent, ({ fields, member }) =>
    countedPage(book.sentBy(member), fields, recordOf),
  )
  context.answerMember(redPackets.received, ({ fields, member }) =>
    countedPage(book.receivedBy(member), fields, ({ packet, amount, openedAt }) => ({
      sendUsername: packet.from,
      amount: onWire(amount),
      coin: packet.coin,
      openTime: openedAt,
    })),
  )

  /** What became of a packet is its sender's business alone. */
  const own = (member: Member, number?: string) =>
    book.sentBy(member).find((packet) => packet.number === number)
  context.answerMember(redPackets.one, ({ fields, member }) => {
    const packet = own(member, fields.luckyMoneyNo)
    return packet ? recordOf(packet) : errors.unknown
  })
  context.answerMember(redPackets.openings, ({ fields, member }) => {
    const packet = own(member, fields.luckyMoneyNo)
    if (!packet) return errors.unknown
    return countedPage(packet.shares.toReversed(), fields, ({ member: finder, amount, openedAt }) => ({
      openUsername: finder ? shownTo(finder) : '',
      amount: onWire(amount),
      openTime: openedAt,
    }))
  })

  /** Codes are short words. Nobody tries one after the other. */
  const slips = new Map<number, Slips>()
  context.answerMember(redPackets.openByCode, ({ fields, member }) => {
    const { id } = member.user
    const own = slips.get(id) ?? noSlips
    if (context.clock.now() < own.restUntil) return errors.guessing
    const packet = book.byCode((fields.password ?? '').trim())
    if (!packet) {
      slips.set(id, oneMore(own, context.clock.now()))
      return errors.wrongCode
    }
    const account = members.of(member)
    const share = book.open(packet, { member: account })
    const refusal = share instanceof Refusal ? share : book.pay(share, account)
    if (share instanceof Refusal || refusal) return refusal
    // A code that he has used before shows nothing.
    slips.delete(id)
    return findOf(share)
  })

  const finderOf = ({ fields, member }: Call<{ secret: string }>) => ({
    device: fields.secret || undefined,
    member: member && members.of(member),
  })
  context.answer(redPackets.shared, (call) => {
    const packet = book.find(call.fields.luckyMoneyNo)
    if (!packet) return errors.unknown
    const refusal = book.whyNot(packet, finderOf(call)) ?? (packet.code ? errors.codeNeeded : undefined)
    return refusal ?? { type: packet.kind, username: packet.from }
  })
  context.answer(redPackets.openShared, (call) => {
    const packet = book.find(call.fields.luckyMoneyNo)
    if (!packet || !call.fields.secret) return errors.unknown
    if (packet.code) return errors.codeNeeded
    const share = book.open(packet, finderOf(call))
    return share instanceof Refusal ? share : { ...findOf(share), luckyMoneyKey: share.key }
  })
  context.answerMember(redPackets.settle, ({ fields, member }) => {
    const account = members.of(member)
    const share = book.share(fields.luckyMoneyKey, { device: fields.secret, member: account })
    if (!share) return errors.unknown
    return book.pay(share, account) ?? { ...findOf(share), openMemberId: share.member?.user.id }
  })

  return {
    /** A guest who joins with something from a red packet has been invited by its sender. */
    hostOf: (luckyMoneyKey?: string) => book.byKey(luckyMoneyKey)?.packet.sender?.user.id,
    isAwaitedBy: book.isAwaitedBy,
    /** The time of all packets is over now. */
    endAll: book.endAll,
  }
}

const findOf = ({ amount, packet: { coin } }: Share) => ({ amount: onWire(amount), coin })

const recordOf = (packet: Packet): RedPacket => ({
  luckyMoneyNo: packet.number,
  type: packet.kind,
  password: packet.code,
  number: packet.count,
  remainNumber: packet.count - packet.shares.length,
  totalAmount: onWire(packet.total),
  remainAmount: onWire(packet.left),
  refundAmount: onWire(packet.returned),
  coin: packet.coin,
  createTime: packet.createdAt,
  expireTime: packet.endsAt,
  username: packet.from,
})
