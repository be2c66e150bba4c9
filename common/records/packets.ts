import type { Figure } from './wallets'

/** Shares by chance (1), equal ones (2), or by chance for whoever knows the code (3). */
export type PacketKind = 1 | 2 | 3

/** Coins that a member has sent out in a number of shares. Amounts are in `coin`. */
export interface RedPacket {
  luckyMoneyNo: string
  type: PacketKind
  /** What opens a packet of the third kind. Only its sender is told. */
  password?: string
  number: number
  remainNumber: number
  totalAmount: Figure
  remainAmount: Figure
  /** What has come back to the sender after its time. */
  refundAmount: Figure
  coin: string
  createTime: number
  expireTime: number
  /** The sender, as others may read him. */
  username: string
}

/** What a finder has got out of a packet. */
export interface PacketFind {
  amount: Figure
  coin: string
}

/** A share that waits on a phone for its finder. */
export interface FoundShare {
  /** Stands for it at the exchange. */
  key: string
  /** How the phone called itself when it was opened there. */
  phone: string
  /** The member who was logged in then, or whom the exchange was asked to pay what a guest has found. */
  member?: number
  isGuests?: boolean
  refusedTo?: readonly number[]
  foundAt?: number
}

export interface SettledShare extends PacketFind {
  /** The member it was paid to. */
  openMemberId?: number | string
}

export const isPaidTo = ({ openMemberId }: SettledShare, member: number | string): boolean =>
  openMemberId == null || String(openMemberId) === String(member)

/** A share that was opened, for the sender to read. */
export interface PacketOpening {
  /** Empty as long as the finder has no account. */
  openUsername?: string
  amount: Figure
  openTime: number
}

/** A share that the member has got. */
export interface ReceivedShare extends PacketFind {
  sendUsername: string
  openTime: number
}
