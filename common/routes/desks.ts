import { code, type Field, native, oneOf, optional, text, web } from './route'

const side = oneOf('buy', 'sell')

/** Links also use capital letters. */
const desk: Field<'otc' | 'ctc'> = (given) => (given.toLowerCase() === 'ctc' ? 'ctc' : 'otc')

const offer = {
  // 0 buys, 1 sells, in both.
  type: oneOf(0, 1),
  direction: oneOf(0, 1),
  coinUnit: code,
  /** 1: `amount` is in coins, 2: in yuan. */
  amountType: oneOf(1, 2),
  amount: text,
  currentRate: text,
}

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
  /** Older names of the same two. */
  partnerDesk: web('/otc'),
  houseDesk: web('/fastTrade'),
  partnerOrders: web('/otc/record', { type: optional(side) }),
  partnerOrder: web('/otc/detail', { type: side, id: text }),
  houseOrders: web('/fastTrade/record', { type: optional(side) }),
  houseOrder: web('/fastTrade/detail', {
    orderId: text,
    from: optional(oneOf('', 'list', 'confirm')),
    type: optional(text),
  }),
  /** The payment page of a merchant. */
  partnerPage: native('/pages/exchange/otc', { url: text }),

  /** The bank card that receives the partners' payments. */
  payoutCard: web('/otc/bank', { from: optional(text) }),

  payMerchant: web('/speedExchange'),
}
