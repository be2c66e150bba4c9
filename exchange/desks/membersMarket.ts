import type { PayType } from '@common/records/c2c/payees'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Member, Refusal } from '../frame/frame'
import type { Wording } from '../frame/wording'

/** So much of a coin, or for so much money, whoever trades it. */
export interface Wish {
  readonly side: TradeSide
  readonly coin: string
  /** One of the two. */
  readonly amount?: Decimal
  readonly sum?: Decimal
}

/** What the desks want to know of the market where members trade with each other. */
export interface MembersMarket {
  /** What a coin costs there, in yuan. */
  price(coin: string): Decimal
  payTypeNames: Readonly<Record<PayType, Wording>>
  /** The last of the bank cards to which a member lets others pay him. */
  cardOf(member: Member): Card | undefined
  /** The best price for each way of paying in which a merchant takes the other side. */
  offers(member: Member, wish: Wish): readonly { payType: PayType; price: Decimal }[]
  /** An order on the best ad. A member who sells says where he is paid. */
  take(
    member: Member,
    wish: Wish & { payType: PayType; paymentMethod?: string },
  ): { orderNo: string } | Refusal
}

export interface Card {
  readonly id?: number
  readonly number: string
  readonly bank: string
  readonly holder: string
}
