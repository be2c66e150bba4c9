/*
 * Answers requests about red packets and hands the work to a packet book. For a new packet the
 * terms are checked first, then the payment codes, and only then do coins move. Finders come in
 * two ways: by link, where a guest or member opens a share and a member settles it in a second
 * request, or by code, where a member opens and is paid at once. The returned functions look up a
 * share's sender, tell whether a member still has a share to claim, and end all packets.
 */
import { redPackets } from '@common/backend/redPackets'
import type { NewRedPacket } from '@common/backend/redPackets'
import type { PacketKind, RedPacket } from '@common/records/packets'
import { refuse, Refusal } from '../core/context'
import type { Call, ExchangeContext, Member } from '../core/context'
import { toCountedPage } from '../core/pages'
import type { PaymentCodes } from '../members/paymentCodes'
import { withdrawalLock } from '../members/withdrawalLock'
import {
  noFailedAttempts,
  addFailedAttempt,
  type FailedAttempts,
} from '../members/verification/failedAttempts'
import type { Members } from '../members/register'
import { parseAmount, toDecimal, toWireAmount } from '../money/amounts'
import type { Coins } from '../money/coins'
import { balanceTooSmall } from '../money/journal'
import type { Ledger } from '../money/journal'
import { maskName } from '../money/memberTransfers'
import { free } from '../money/ledgerAccounts'
import { createPacketBook } from './packetBook'
import type { Packet, Share, PacketTerms } from './packetBook'
import { errors } from './packetWords'

export const welcomePacket = 'WELCOME'

const purpose = 'RED_PACKET'
const minWorthUsdt = 10
const kinds: readonly PacketKind[] = [1, 2, 3]

interface Dependencies {
  ledger: Ledger
  members: Members
  coins: Coins
  codes: PaymentCodes
}

export function serveRedPackets(context: ExchangeContext, { ledger, members, coins, codes }: Dependencies) {
  const book = createPacketBook({ ...context, ledger, coins })
  // No sender is given, so the marketing account pays: 1000 equal shares of 5 USDT.
  book.send({ coin: 'USDT', total: toDecimal(5000), count: 1000, days: 7, kind: 2 }, welcomePacket)

  // Gives undefined for missing, zero, non-numeric or too large text. The pattern also keeps out
  // forms such as 1e2, which Number would accept.
  const parseCount = (text = '', max: number) =>
    /^\d{1,4}$/.test(text) && Number(text) >= 1 && Number(text) <= max ? Number(text) : undefined

  function parseTerms(fields: Call<NewRedPacket>['fields'], member: Member): PacketTerms | Refusal {
    const lock = withdrawalLock(member)
    if (lock) return lock
    const [count, days] = [parseCount(fields.number, 1000), parseCount(fields.expiration, 7)]
    const total = parseAmount(fields.totalAmount)
    const coin = coins.byCode(fields.coin)
    const kind = kinds.find((candidate) => String(candidate) === fields.type)
    // !total tests for a missing value, as a Decimal of zero is still truthy; a zero would fail
    // the worth check below.
    if (!count || !days || !total || total.decimalPlaces() > 4 || !coin || !kind) return errors.badTerms
    if (total.times(coins.price(coin.code)).lessThan(minWorthUsdt)) return errors.tooSmall
    if (total.greaterThan(ledger.balance(free(member.user.id), coin.code))) return balanceTooSmall
    // Other kinds drop the password field. The text is trimmed here and again in openByCode, and
    // both must agree for a code to match.
    const code = kind === 3 ? (fields.password ?? '').trim() : undefined
    if (code !== undefined && (code.length < 4 || code.length > 20)) return errors.badCode
    // byCode prefers a packet that still runs, so false means the code is in use; undefined and
    // true leave it free.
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
    const terms = parseTerms(fields, member)
    if (terms instanceof Refusal) return terms
    const { emailCode, phoneCode: mobileCode, googleCode } = fields
    const refusal = codes.check(purpose, member, { emailCode, mobileCode, googleCode })
    if (refusal) return refuse(refusal.message, 501)
    const packet = book.send(terms)
    return packet instanceof Refusal ? packet : packetRecord(packet)
  })

  context.answerMember(redPackets.sent, ({ fields, member }) =>
    toCountedPage(book.sentBy(member), fields, packetRecord),
  )
  context.answerMember(redPackets.received, ({ fields, member }) =>
    toCountedPage(book.receivedBy(member), fields, ({ packet, amount, openedAt }) => ({
      sendUsername: packet.from,
      amount: toWireAmount(amount),
      coin: packet.coin,
      openTime: openedAt,
    })),
  )

  // Searches only the member's own packets, so another sender's number gets the same answer as one
  // that doesn't exist.
  const findSent = (member: Member, number?: string) =>
    book.sentBy(member).find((packet) => packet.number === number)
  context.answerMember(redPackets.one, ({ fields, member }) => {
    const packet = findSent(member, fields.luckyMoneyNo)
    return packet ? packetRecord(packet) : errors.unknown
  })
  context.answerMember(redPackets.openings, ({ fields, member }) => {
    const packet = findSent(member, fields.luckyMoneyNo)
    if (!packet) return errors.unknown
    // toReversed copies, so the newest opening comes first without changing the book's own order.
    // The name stays empty until the share is paid.
    return toCountedPage(packet.shares.toReversed(), fields, ({ member: finder, amount, openedAt }) => ({
      openUsername: finder ? maskName(finder) : '',
      amount: toWireAmount(amount),
      openTime: openedAt,
    }))
  })

  /** Codes are short, so wrong guesses lock the member out for a while. */
  const failedAttempts = new Map<number, FailedAttempts>()
  context.answerMember(redPackets.openByCode, ({ fields, member }) => {
    const { id } = member.user
    const own = failedAttempts.get(id) ?? noFailedAttempts
    // Tested before the lookup, so even the right code is refused during a block.
    if (context.clock.now() < own.blockedUntil) return errors.guessing
    const packet = book.byCode((fields.password ?? '').trim())
    if (!packet) {
      // Only a code that matches no packet counts as failed; a packet that is over or empty
      // doesn't.
      failedAttempts.set(id, addFailedAttempt(own, context.clock.now()))
      return errors.wrongCode
    }
    const account = members.of(member)
    const share = book.open(packet, { member: account })
    // Holds the failed opening or the failed payment; undefined means that both steps succeeded.
    const refusal = share instanceof Refusal ? share : book.pay(share, account)
    if (share instanceof Refusal || refusal) return refusal
    // A member who already has a share keeps their failed attempts: an old code is no new success.
    failedAttempts.delete(id)
    return claimRecord(share)
  })

  // An empty secret becomes undefined, so that it never counts as a device. Guests have no member.
  const finderOf = ({ fields, member }: Call<{ secret: string }>) => ({
    device: fields.secret || undefined,
    member: member && members.of(member),
  })
  context.answer(redPackets.shared, (call) => {
    const packet = book.find(call.fields.luckyMoneyNo)
    if (!packet) return errors.unknown
    // Looks without opening, so nothing is reserved. codeNeeded comes last, so a packet that is
    // over or empty says so first.
    const refusal = book.findRefusal(packet, finderOf(call)) ?? (packet.code ? errors.codeNeeded : undefined)
    return refusal ?? { type: packet.kind, username: packet.from }
  })
  context.answer(redPackets.openShared, (call) => {
    const packet = book.find(call.fields.luckyMoneyNo)
    if (!packet || !call.fields.secret) return errors.unknown
    if (packet.code) return errors.codeNeeded
    const share = book.open(packet, finderOf(call))
    return share instanceof Refusal ? share : { ...claimRecord(share), luckyMoneyKey: share.key }
  })
  context.answerMember(redPackets.settle, ({ fields, member }) => {
    const account = members.of(member)
    const share = book.share(fields.luckyMoneyKey, { device: fields.secret, member: account })
    if (!share) return errors.unknown
    // pay returns undefined on success and has set share.member by then. For a share paid earlier,
    // this names that member, who may differ from the caller.
    return book.pay(share, account) ?? { ...claimRecord(share), openMemberId: share.member?.user.id }
  })

  return {
    // Undefined for an unknown key and for a packet without a sender.
    hostOf: (luckyMoneyKey?: string) => book.byKey(luckyMoneyKey)?.packet.sender?.user.id,
    isAwaitedBy: book.hasUnpaidShare,
    endAll: book.endAll,
  }
}

const claimRecord = ({ amount, packet: { coin } }: Share) => ({ amount: toWireAmount(amount), coin })

/**
 * Contains the code, and goes only to the packet's sender. With three shares of which two are
 * opened, remainNumber is 1 whether or not they were paid; once the packet ends, unpaid ones count
 * as remaining again.
 */
const packetRecord = (packet: Packet): RedPacket => ({
  luckyMoneyNo: packet.number,
  type: packet.kind,
  password: packet.code,
  number: packet.count,
  remainNumber: packet.count - packet.shares.length,
  totalAmount: toWireAmount(packet.total),
  remainAmount: toWireAmount(packet.remaining),
  refundAmount: toWireAmount(packet.returned),
  coin: packet.coin,
  createTime: packet.createdAt,
  expireTime: packet.endsAt,
  username: packet.from,
})
