import type { PayType } from '@common/records/c2c/payees'
import { otherSide, type TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../frame/frame'
import { nothing } from '../money/amounts'
import type { Ad, AdBook } from './adBook'
import type { Payees } from './payees'
import type { TradeBook } from './tradeBook'
import type { Traders } from './traders'

export interface FastWish {
  coin: string
  /** In coins or in the currency. */
  amount?: Decimal
  sum?: Decimal
}

interface Dependencies {
  traders: Traders
  payees: Payees
  ads: AdBook
  trades: TradeBook
}

/** Trades at the best price of all ads, without choosing one. */
export function fastTrades({ traders, payees, ads, trades }: Dependencies) {
  /** For each way of paying the best ad that takes so much. */
  function bestAds(member: number, side: TradeSide, { coin, amount, sum }: FastWish): Map<PayType, Ad> {
    const best = new Map<PayType, Ad>()
    const isBetter = (ad: Ad, than?: Ad) =>
      !than || ads.priceOf(ad)[side === 'buyer' ? 'lessThan' : 'greaterThan'](ads.priceOf(than))
    for (const ad of ads.all()) {
      const cost = sum ?? amount?.times(ads.priceOf(ad)) ?? nothing
      const { terms, owner } = ad
      const isOpen = ads.isOpen(ad) && owner.id !== member
      const fits = terms.coin === coin && terms.side === otherSide(side)
      if (!isOpen || !fits || cost.lessThan(terms.least) || cost.greaterThan(ads.mostOf(ad))) continue
      for (const payType of ads.payTypesOf(ad)) if (isBetter(ad, best.get(payType))) best.set(payType, ad)
    }
    return best
  }

  return {
    prices: (member: number, side: TradeSide, wish: FastWish) =>
      [...bestAds(member, side, wish)].map(([payType, ad]) => ({ payType, price: ads.priceOf(ad) })),
    /** Nothing when no merchant trades so. A member who sells says to which account he is paid. */
    take(
      member: number,
      side: TradeSide,
      wish: FastWish & { payType: PayType; receiveId?: number },
    ): { orderNo: string } | Refusal | undefined {
      const { amount, sum, payType: way, receiveId } = wish
      const ad = bestAds(member, side, wish).get(way)
      const accounts = side === 'seller' ? payees.of(member) : ad ? ads.payeesOf(ad) : []
      const payee = accounts.find(
        ({ id, payType }) => payType === way && (side === 'buyer' || id === receiveId),
      )
      if (!ad || !payee) return undefined
      const taker = traders.of(member)
      const trade = trades.place({ ad, taker, payee, price: ads.priceOf(ad), amount, sum, isFast: true })
      return trade instanceof Refusal ? trade : { orderNo: trade.no }
    },
  }
}
