import type { DecimalValue } from './wallets'

/** Random shares (1), equal shares (2), or random shares protected by a code (3). */
export type PacketKind = 1 | 2 | 3

/** Coins sent in a number of shares. Amounts are in `coin`. */
export interface RedPacket {
  luckyMoneyNo: string
  type: PacketKind
  /** The code of a packet of the third kind. Only its sender gets it. */
  password?: string
  number: number
  remainNumber: number
  totalAmount: DecimalValue
  remainAmount: DecimalValue
  /** Returned to the sender after it has expired. */
  refundAmount: DecimalValue
  coin: string
  createTime: number
  expireTime: number
  /** The masked name of the sender. */
  username: string
}

export interface PacketShare {
  amount: DecimalValue
  coin: string
}

/** An opened share that is stored on the phone until it is paid out. */
export interface RedPacketClaim {
  key: string
  /** The phone's id when the share was opened. */
  phone: string
  /** The member who was logged in then, or to whom a guest's share is to be paid. */
  member?: number
  isGuests?: boolean
  refusedTo?: readonly number[]
  foundAt?: number
}

export interface PaidClaim extends PacketShare {
  /** The member who was paid. */
  openMemberId?: number | string
}

export const isPaidTo = ({ openMemberId }: PaidClaim, member: number | string): boolean =>
  openMemberId == null || String(openMemberId) === String(member)

/** An opened share in the sender's list. */
export interface PacketOpening {
  /** Empty while the receiver has no account. */
  openUsername?: string
  amount: DecimalValue
  openTime: number
}

export interface ReceivedShare extends PacketShare {
  sendUsername: string
  openTime: number
}
