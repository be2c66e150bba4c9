import type { PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Member, Refusal } from '../core/context'
import type { Wording } from '../core/wording'

export interface MarketRequest {
  readonly side: TradeSide
  readonly coin: string
  /** One of the two. */
  readonly amount?: Decimal
  readonly sum?: Decimal
}

export interface MembersMarket {
  /** In yuan. */
  price(coin: string): Decimal
  payTypeNames: Readonly<Record<PayType, Wording>>
  cardOf(member: Member): Card | undefined
  /** The best price for each payment type, from merchants on the other side. */
  offers(member: Member, request: MarketRequest): readonly { payType: PayType; price: Decimal }[]
  /** A seller passes the payment method to be paid on. */
  take(
    member: Member,
    request: MarketRequest & { payType: PayType; paymentMethod?: string },
  ): { orderNo: string } | Refusal
}

export interface Card {
  readonly id?: number
  readonly number: string
  readonly bank: string
  readonly holder: string
}
