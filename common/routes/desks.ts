import { code, type Field, native, oneOf, optional, text, web } from './way'

/** Purchases unless it says otherwise. */
const side = oneOf('buy', 'sell')

/** The platform's own desk, or the one of its partners; in small letters or in capitals. */
const desk: Field<'otc' | 'ctc'> = (given) => (given.toLowerCase() === 'ctc' ? 'ctc' : 'otc')

const offer = {
  /** Both 0: buys, 1: sells. */
  type: oneOf(0, 1),
  direction: oneOf(0, 1),
  coinUnit: code,
  /** 1: the amount counts coins, 2: yuan. */
  amountType: oneOf(1, 2),
  amount: text,
  currentRate: text,
}

/** Coins at a fixed price. */
export const desks = {
  fastBuying: web('/fast-coin-buying'),
  paymentMethod: web('/fast-coin-buying/paymentMethod', offer),
  purchase: web('/fast-coin-buying/purchaseDetail', {
    ...offer,
    payType: text,
    payTypeName: text,
    payAccountNo: optional(text),
    receiveId: optional(text),
    isChipPay: optional(text),
    bestPrice: optional(text),
  }),

  /** Both desks; `confirm` shows the order that is about to be placed at the platform's own one ("ctc"). */
  desk: web('/buyCoin/:type?', { type: optional(desk), confirm: optional(oneOf('', '1')) }),
  /** The same two as the app has always named them. */
  merchantDesk: web('/otc'),
  platformDesk: web('/fastTrade'),
  merchantOrders: web('/otc/record', { type: optional(side) }),
  merchantOrder: web('/otc/detail', { type: side, id: text }),
  platformOrders: web('/fastTrade/record', { type: optional(side) }),
  platformOrder: web('/fastTrade/detail', {
    orderId: text,
    from: optional(oneOf('', 'list', 'confirm')),
    type: optional(text),
  }),
  /** A merchant's own page, on which he is paid. */
  merchantPage: native('/pages/exchange/otc', { url: text }),

  /** The card to which partners pay. */
  payoutCard: web('/otc/bank', { from: optional(text) }),

  /** Pays a merchant in coins. */
  payMerchant: web('/speedExchange'),
}
