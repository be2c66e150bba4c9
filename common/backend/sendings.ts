import { ads, appeals, payees, tradesOf } from './c2c'
import { deskCard, houseDesk, partnerDesk } from './desks'
import { earn } from './earn'
import { type Endpoint, moving } from './endpoint'
import { fastTrade } from './fastTrade'
import { merchants } from './payments'
import { redPackets } from './redPackets'
import { tickets } from './support'
import { addressBook, transfers } from './transfers'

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

/** What else would happen twice if it were sent twice. */
const notes = {
  ad: ads.add,
  adSwitch: ads.toggle,
  adPause: ads.pause,
  appeal: appeals.file,
  payee: payees.add,
  address: addressBook.add,
  ticket: tickets.add,
  reply: tickets.reply,
}

/** What would come after something newer if it were slow. */
const changes = {
  adChange: ads.edit,
  payeeChange: payees.edit,
  addressChange: addressBook.edit,
  evidence: appeals.addEvidence,
  deskCard: deskCard.save,
  renewal: earn.setAutoSubscribe,
}

/**
 * What pages of the web half order, pay and write: all that happens once more each time that it is sent, or must keep its
 * turn. The app sends it for the page, which may be left meanwhile.
 */
export const sendings = {
  transfer: transfers.create,
  remittance: merchants.pay,
  subscription: earn.subscribe,
  redemption: earn.redeem,
  redPacket: redPackets.create,
  ...orders,
  ...notes,
  ...changes,
}

export type Sending = keyof typeof sendings

export const sendingOf = ({ path }: Pick<Endpoint, 'path'>): Sending | undefined =>
  (Object.keys(sendings) as Sending[]).find((kind) => sendings[kind].path === path)
