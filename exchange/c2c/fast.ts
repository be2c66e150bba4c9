/*
 * Finds the best ad for each payment method and places a trade on it, so that a member needs to
 * give only a coin and a quantity. Quoting prices and taking a trade run the same search, but each
 * runs it anew. The price of a trade is therefore the one at the moment of taking, which may
 * differ from the one quoted before.
 */
import type { PayType } from '@common/records/c2c/paymentMethods'
import { otherSide, type TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../core/context'
import { zero } from '../money/amounts'
import type { Ad, AdBook } from './adBook'
import type { PaymentMethods } from './paymentMethods'
import type { TradeBook } from './tradeBook'
import type { Traders } from './traders'

/**
 * The quantity is either an amount of coins or a sum of money. If both are given, the sum decides
 * which ads fit.
 */
export interface FastRequest {
  coin: string
  amount?: Decimal
  sum?: Decimal
}

interface Dependencies {
  traders: Traders
  paymentMethods: PaymentMethods
  ads: AdBook
  trades: TradeBook
}

/** Trades at the best price of all ads, without choosing one. */
export function createFastTrades({ traders, paymentMethods, ads, trades }: Dependencies) {
  function bestAds(member: number, side: TradeSide, { coin, amount, sum }: FastRequest): Map<PayType, Ad> {
    const best = new Map<PayType, Ad>()
    // The comparison is strict, so of two ads with equal prices the first one found stays.
    const isBetter = (ad: Ad, than?: Ad) =>
      !than || ads.priceOf(ad)[side === 'buyer' ? 'lessThan' : 'greaterThan'](ads.priceOf(than))
    for (const ad of ads.all()) {
      // The cost depends on the ad, as each has its own price: 10 coins at 7 cost 70, which must
      // lie within the ad's limits, both ends included. Without amount and sum it is zero.
      const cost = sum ?? amount?.times(ads.priceOf(ad)) ?? zero
      const { terms, owner } = ad
      const isOpen = ads.isOpen(ad) && owner.id !== member
      // A buyer needs an ad that sells, and a seller one that buys.
      const fits = terms.coin === coin && terms.side === otherSide(side)
      if (!isOpen || !fits || cost.lessThan(terms.minOrder) || cost.greaterThan(ads.maxOrderOf(ad))) continue
      // One ad can win for several payment methods.
      for (const payType of ads.payTypesOf(ad)) if (isBetter(ad, best.get(payType))) best.set(payType, ad)
    }
    return best
  }

  return {
    prices: (member: number, side: TradeSide, request: FastRequest) =>
      [...bestAds(member, side, request)].map(([payType, ad]) => ({ payType, price: ads.priceOf(ad) })),
    /** Returns nothing when no merchant matches. A seller passes the payment method to be paid on. */
    take(
      member: number,
      side: TradeSide,
      request: FastRequest & { payType: PayType; receiveId?: number },
    ): { orderNo: string } | Refusal | undefined {
      const { amount, sum, payType: wanted, receiveId } = request
      const ad = bestAds(member, side, request).get(wanted)
      // The money goes to the seller's account: the member's own when selling, the ad's when
      // buying.
      const accounts = side === 'seller' ? paymentMethods.of(member) : ad ? ads.paymentMethodsOf(ad) : []
      const paymentMethod = accounts.find(
        ({ id, payType }) => payType === wanted && (side === 'buyer' || id === receiveId),
      )
      // Also reached when a seller's receiveId is missing or belongs to an account of another
      // type.
      if (!ad || !paymentMethod) return undefined
      const taker = traders.of(member)
      const trade = trades.place({
        ad,
        taker,
        paymentMethod,
        price: ads.priceOf(ad),
        amount,
        sum,
        isFast: true,
      })
      // A refusal is passed on as it is, so callers can tell it from finding no match.
      return trade instanceof Refusal ? trade : { orderNo: trade.no }
    },
  }
}
