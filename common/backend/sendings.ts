import { tradesOf } from './c2c'
import { houseDesk, partnerDesk } from './desks'
import { earn } from './earn'
import { moving } from './endpoint'
import { fastTrade } from './fastTrade'
import { merchants } from './payments'
import { redPackets } from './redPackets'
import { transfers } from './transfers'

/** How coins are bought and sold for a currency. What is sold is held for the order. */
const orders = {
  housePurchase: houseDesk.buy,
  houseSale: moving(houseDesk.sell),
  partnerPurchase: partnerDesk.buy,
  partnerSale: moving(partnerDesk.sell),
  purchaseOnAd: tradesOf.buyer.place,
  saleOnAd: moving(tradesOf.seller.place),
  quickPurchase: fastTrade.buy,
  quickSale: moving(fastTrade.sell),
}
export type Ordering = keyof typeof orders

/**
 * How money leaves an account on a page of the web half, and orders. The app sends them for the page, which may be left
 * meanwhile.
 */
export const sendings = {
  transfer: transfers.create,
  remittance: merchants.pay,
  subscription: earn.subscribe,
  redemption: earn.redeem,
  redPacket: redPackets.create,
  ...orders,
}

export type Sending = keyof typeof sendings
