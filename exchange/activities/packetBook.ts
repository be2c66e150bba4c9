import type { PacketKind } from '@common/records/packets'
import type { Decimal } from 'decimal.js'
import { day } from '../frame/clock'
import type { Frame } from '../frame/frame'
import { Refusal } from '../frame/frame'
import { lettersAndDigits } from '../frame/secrets'
import type { Account } from '../members/register'
import { exact, nothing } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Journal } from '../money/journal'
import { shownTo } from '../money/memberTransfers'
import { free, held, house } from '../money/purses'
import type { Purse } from '../money/purses'
import { errors } from './packetWords'

/** What a sender wants to send out. */
export interface Wish {
  /** Without one the exchange itself has sent it. */
  sender?: Account
  coin: string
  total: Decimal
  /** Of shares. */
  count: number
  days: number
  kind: PacketKind
  code?: string
  /** Only members who join after it was sent get a share, or only friends whom the sender has invited. */
  isForNewMembers?: boolean
  isForFriends?: boolean
}

export interface Packet extends Wish {
  readonly number: string
  readonly from: string
  readonly createdAt: number
  endsAt: number
  /** These coins are still in the packet. */
  left: Decimal
  shares: Share[]
  /** What has gone back after its time. */
  returned: Decimal
  isOver: boolean
}

/** What a finder has got out of a packet. */
export interface Share {
  readonly key: string
  readonly packet: Packet
  readonly amount: Decimal
  readonly openedAt: number
  /** The phone that it was opened on with a link, and who was logged in there: it is paid out to nobody else. */
  readonly device?: string
  readonly finder?: Account
  /** The member it was paid to. Until then it waits for its finder to log in. */
  member?: Account
}

/** The finder of a packet: a phone, a member, or both. */
interface Finder {
  device?: string
  member?: Account
}

type Desk = Pick<Frame, 'clock' | 'chance'> & { ledger: Journal; coins: Coins }

/**
 * All packets with their coins. Each phone and each member gets one share, and each share is paid once. What nobody has
 * fetched in time goes back.
 */
export function packetBook({ clock, chance, ledger, coins }: Desk) {
  const packets: Packet[] = []

  /** Where its coins are until they are paid out: the sender sees them as held. */
  const purseOf = ({ sender, number }: Packet): Purse =>
    sender ? held(sender.user.id, `packet ${number}`) : { name: `packet ${number}` }
  const sourceOf = ({ sender }: Wish): Purse => (sender ? free(sender.user.id) : house.marketing)

  function send(wish: Wish, number = lettersAndDigits(16, chance)): Packet | Refusal {
    const { sender, coin, total, code, days } = wish
    const packet: Packet = {
      ...wish,
      number,
      from: sender ? shownTo(sender) : 'Tarvello',
      createdAt: clock.now(),
      endsAt: clock.now() + days * day,
      left: total,
      shares: [],
      returned: nothing,
      isOver: false,
    }
    const paid = { kind: 'packetSent', name: code } as const
    const refusal = ledger.move(sourceOf(wish), purseOf(packet), coin, total, { paid })
    if (refusal) return refusal
    packets.unshift(packet)
    clock.after(days * day, () => end(packet))
    return packet
  }

  /** Its time is over: a finder who hasn't fetched his share by now doesn't get it any more. */
  function end(packet: Packet): void {
    if (packet.isOver) return
    packet.isOver = true
    packet.endsAt = Math.min(packet.endsAt, clock.now())
    packet.shares = packet.shares.filter(({ member }) => member)
    packet.returned = packet.left = ledger.balance(purseOf(packet), packet.coin)
    const received = { kind: 'packetReturned' } as const
    if (!packet.left.isZero())
      ledger.move(purseOf(packet), sourceOf(packet), packet.coin, packet.left, { received })
  }

  /** By chance a share is up to twice the average of what is left: so the last finder is as lucky as the first. */
  function nextAmount({ kind, total, count, coin, left, shares }: Packet): Decimal {
    const waiting = count - shares.length
    if (waiting === 1) return left
    const decimals = Math.max(4, coins.decimals(coin))
    if (kind === 2) return total.div(count).toDecimalPlaces(decimals)
    const min = exact(10).pow(-decimals)
    const max = left.minus(min.times(waiting - 1))
    const drawn = left
      .div(waiting)
      .times(0.1 + 1.8 * chance())
      .toDecimalPlaces(decimals)
    return drawn.greaterThan(max) ? max : drawn.lessThan(min) ? min : drawn
  }

  const ownShares = (packet: Packet, { device, member }: Finder) =>
    packet.shares.filter(
      (share) =>
        (device && share.device === device) ||
        (member && (share.member === member || share.finder === member)),
    )

  function whyNot(packet: Packet, { device, member }: Finder): Refusal | undefined {
    if (packet.isOver) return errors.over
    const own = ownShares(packet, { device, member })
    const isTaken = (share: Share) => share.member ?? (member && share.finder && share.finder !== member)
    if (own.some(isTaken)) return errors.taken
    if (!own.length && packet.shares.length === packet.count) return errors.empty
    return member && whyNotHim(packet, member)
  }

  function whyNotHim({ sender, createdAt, isForNewMembers, isForFriends }: Packet, member: Account) {
    if (isForNewMembers && member.createdAt < createdAt) return errors.onlyNew
    return isForFriends && member.invitedBy !== sender?.user.id ? errors.onlyFriends : undefined
  }

  /** Takes a share out, if this finder may have one. If he opens it again he finds the same, on another phone too. */
  function open(packet: Packet, finder: Finder): Share | Refusal {
    const refusal = whyNot(packet, finder)
    if (refusal) return refusal
    const [known] = ownShares(packet, finder)
    if (known) return known
    const { device, member } = finder
    const amount = nextAmount(packet)
    const key = lettersAndDigits(24, chance)
    const share = { key, packet, amount, openedAt: clock.now(), device, finder: member }
    packet.left = packet.left.minus(amount)
    packet.shares.push(share)
    return share
  }

  /** Once, however often it is asked for. */
  function pay(share: Share, member: Account): Refusal | undefined {
    const { packet, amount } = share
    if (share.member) return undefined
    if (packet.isOver) return errors.over
    if (share.finder && share.finder !== member) return errors.unknown
    if (packet.shares.some((each) => each.member === member)) return errors.taken
    const refusal = whyNotHim(packet, member)
    if (refusal) return refusal
    share.member = member
    const received = { kind: 'packetReceived', name: packet.from } as const
    return ledger.move(purseOf(packet), free(member.user.id), packet.coin, amount, { received })
  }

  const shares = () => packets.flatMap((packet) => packet.shares)

  return {
    send,
    open,
    pay,
    whyNot,
    find: (number?: string) => packets.find((packet) => packet.number === number),
    /** Codes can be used again once their packet is over. */
    byCode: (code: string) =>
      packets.find((packet) => packet.code === code && !packet.isOver) ??
      packets.find((packet) => packet.code === code),
    /** The share that a key stands for, on a phone of its finder. */
    share: (key: string | undefined, { device, member }: Finder) =>
      shares().find(
        (share) => share.key === key && (share.device === device || (member && share.finder === member)),
      ),
    /** Has the member opened something that he hasn't got yet? */
    isAwaitedBy: (member: Account) =>
      shares().some((share) => share.finder === member && !share.member && !share.packet.isOver),
    byKey: (key?: string) => shares().find((share) => share.key === key),
    /** The latest first. */
    sentBy: ({ user }: { user: Account['user'] }) =>
      packets.filter(({ sender }) => sender?.user.id === user.id),
    receivedBy: ({ user }: { user: Account['user'] }) =>
      shares()
        .filter(({ member }) => member?.user.id === user.id)
        .sort((a, b) => b.openedAt - a.openedAt),
    endAll: () => packets.forEach(end),
  }
}
