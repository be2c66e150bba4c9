/*
 * Keeps red packets in memory and moves their coins through the ledger. Sending puts the total in
 * an account of the packet's own, opening only reserves an amount for a finder, and paying moves
 * that amount to a member. Opening and paying are separate so that a guest can open first and log
 * in later. A timer or endAll closes a packet and returns whatever its account still holds.
 */
import type { PacketKind } from '@common/records/packets'
import type { Decimal } from 'decimal.js'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { Refusal } from '../core/context'
import { randomText } from '../core/secrets'
import type { Account } from '../members/register'
import { toDecimal, zero } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import { maskName } from '../money/memberTransfers'
import { free, held, house } from '../money/ledgerAccounts'
import type { LedgerAccount } from '../money/ledgerAccounts'
import { errors } from './packetWords'

export interface PacketTerms {
  /** Missing when the exchange is the sender. */
  sender?: Account
  coin: string
  total: Decimal
  count: number
  days: number
  kind: PacketKind
  code?: string
  /** Members who join later, or friends invited by the sender. */
  isForNewMembers?: boolean
  isForFriends?: boolean
}

export interface Packet extends PacketTerms {
  readonly number: string
  readonly from: string
  readonly createdAt: number
  endsAt: number
  /**
   * Coins not yet assigned to a share. While the packet runs, its ledger account can hold more
   * than this, because opened shares stay there until they are paid.
   */
  remaining: Decimal
  shares: Share[]
  returned: Decimal
  isOver: boolean
}

export interface Share {
  readonly key: string
  readonly packet: Packet
  readonly amount: Decimal
  readonly openedAt: number
  /** The device and member that opened the packet; only they can claim the share. */
  readonly device?: string
  readonly finder?: Account
  /** The member it was paid to. Until then it waits for the finder's login. */
  member?: Account
}

interface Finder {
  device?: string
  member?: Account
}

type Dependencies = Pick<ExchangeContext, 'clock' | 'random'> & { ledger: Ledger; coins: Coins }

/** One share for each device and each member, paid once. Unclaimed coins return to the sender. */
export function createPacketBook({ clock, random, ledger, coins }: Dependencies) {
  // Newest first and never shortened, so ended packets stay available for lists and lookups.
  const packets: Packet[] = []

  /** The sender sees unpaid coins as held. */
  const accountOf = ({ sender, number }: Packet): LedgerAccount =>
    sender ? held(sender.user.id, `packet ${number}`) : { name: `packet ${number}` }
  const sourceOf = ({ sender }: PacketTerms): LedgerAccount =>
    sender ? free(sender.user.id) : house.marketing

  function send(terms: PacketTerms, number = randomText(16, random)): Packet | Refusal {
    const { sender, coin, total, code, days } = terms
    const packet: Packet = {
      ...terms,
      number,
      from: sender ? maskName(sender) : 'Tarvello',
      createdAt: clock.now(),
      endsAt: clock.now() + days * day,
      remaining: total,
      shares: [],
      returned: zero,
      isOver: false,
    }
    const paid = { kind: 'packetSent', name: code } as const
    // The coins move before the packet is listed, so a refusal leaves no packet and no timer
    // behind.
    const refusal = ledger.move(sourceOf(terms), accountOf(packet), coin, total, { paid })
    if (refusal) return refusal
    packets.unshift(packet)
    clock.after(days * day, () => end(packet))
    return packet
  }

  function end(packet: Packet): void {
    // The timer and endAll can both get here; the flag stops a second return.
    if (packet.isOver) return
    packet.isOver = true
    packet.endsAt = Math.min(packet.endsAt, clock.now())
    // Shares that were opened but not paid lapse here, and their keys no longer find anything.
    packet.shares = packet.shares.filter(({ member }) => member)
    // The balance is read because remaining leaves out opened shares. With 30 coins in three equal
    // shares, one paid and one only opened, remaining is 10 but the account holds 20, and 20 goes
    // back.
    packet.returned = packet.remaining = ledger.balance(accountOf(packet), packet.coin)
    const received = { kind: 'packetReturned' } as const
    if (!packet.remaining.isZero())
      ledger.move(accountOf(packet), sourceOf(packet), packet.coin, packet.remaining, { received })
  }

  /** A random share is up to twice the average of the rest, so the order of finders doesn't matter. */
  function nextAmount({ kind, total, count, coin, remaining, shares }: Packet): Decimal {
    const waiting = count - shares.length
    // The last share takes what rounding left over: at four decimals, 10 coins in three equal
    // shares give 3.3333, 3.3333 and 3.3334.
    if (waiting === 1) return remaining
    const decimals = Math.max(4, coins.decimals(coin))
    if (kind === 2) return total.div(count).toDecimalPlaces(decimals)
    const min = toDecimal(10).pow(-decimals)
    // Leaves at least the smallest unit for each later share.
    const max = remaining.minus(min.times(waiting - 1))
    // For random values from 0 to 1 the factor runs from 0.1 to 1.9. With 10 coins and three
    // shares waiting, the average is 3.3333, so the draw lies between 0.3333 and 6.3333.
    const drawn = remaining
      .div(waiting)
      .times(0.1 + 1.8 * random())
      .toDecimalPlaces(decimals)
    return drawn.greaterThan(max) ? max : drawn.lessThan(min) ? min : drawn
  }

  // Can return two shares, one opened on the device and one found by the member elsewhere. Both
  // values are tested for presence first, as two missing ones would otherwise count as equal.
  const sharesOf = (packet: Packet, { device, member }: Finder) =>
    packet.shares.filter(
      (share) =>
        (device && share.device === device) ||
        (member && (share.member === member || share.finder === member)),
    )

  function findRefusal(packet: Packet, { device, member }: Finder): Refusal | undefined {
    if (packet.isOver) return errors.over
    const own = sharesOf(packet, { device, member })
    // A share also counts as taken when a different member opened it on this device.
    const isTaken = (share: Share) => share.member ?? (member && share.finder && share.finder !== member)
    if (own.some(isTaken)) return errors.taken
    // Counts opened shares, paid or not. Somebody who already holds one gets past this, so a
    // repeated request still works.
    if (!own.length && packet.shares.length === packet.count) return errors.empty
    return member && checkMember(packet, member)
  }

  // Guests can't be checked when they open, so pay calls this again once the member is known.
  function checkMember({ sender, createdAt, isForNewMembers, isForFriends }: Packet, member: Account) {
    if (isForNewMembers && member.createdAt < createdAt) return errors.onlyNew
    return isForFriends && member.invitedBy !== sender?.user.id ? errors.onlyFriends : undefined
  }

  function open(packet: Packet, finder: Finder): Share | Refusal {
    const refusal = findRefusal(packet, finder)
    if (refusal) return refusal
    const [opened] = sharesOf(packet, finder)
    if (opened) return opened
    const { device, member } = finder
    const amount = nextAmount(packet)
    const key = randomText(24, random)
    const share = { key, packet, amount, openedAt: clock.now(), device, finder: member }
    packet.remaining = packet.remaining.minus(amount)
    packet.shares.push(share)
    return share
  }

  function pay(share: Share, member: Account): Refusal | undefined {
    const { packet, amount } = share
    // Success without a second transfer, even if the packet has ended since.
    if (share.member) return undefined
    if (packet.isOver) return errors.over
    if (share.finder && share.finder !== member) return errors.unknown
    // A guest can open shares on several devices and then log in as the same member on each.
    if (packet.shares.some((other) => other.member === member)) return errors.taken
    const refusal = checkMember(packet, member)
    if (refusal) return refusal
    share.member = member
    const received = { kind: 'packetReceived', name: packet.from } as const
    return ledger.move(accountOf(packet), free(member.user.id), packet.coin, amount, { received })
  }

  const shares = () => packets.flatMap((packet) => packet.shares)

  return {
    send,
    open,
    pay,
    findRefusal,
    find: (number?: string) => packets.find((packet) => packet.number === number),
    /** A code can be reused once its packet is over. */
    byCode: (code: string) =>
      packets.find((packet) => packet.code === code && !packet.isOver) ??
      packets.find((packet) => packet.code === code),
    // Besides the key, the device or the finding member has to match, so a member can claim from a
    // phone that didn't open the share.
    share: (key: string | undefined, { device, member }: Finder) =>
      shares().find(
        (share) => share.key === key && (share.device === device || (member && share.finder === member)),
      ),
    hasUnpaidShare: (member: Account) =>
      shares().some((share) => share.finder === member && !share.member && !share.packet.isOver),
    byKey: (key?: string) => shares().find((share) => share.key === key),
    sentBy: ({ user }: { user: Account['user'] }) =>
      packets.filter(({ sender }) => sender?.user.id === user.id),
    receivedBy: ({ user }: { user: Account['user'] }) =>
      shares()
        .filter(({ member }) => member?.user.id === user.id)
        .sort((a, b) => b.openedAt - a.openedAt),
    endAll: () => packets.forEach(end),
  }
}
