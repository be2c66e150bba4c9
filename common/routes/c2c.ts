import { oneOf, optional, text, web } from './route'

/** 0: the taker of the ad buys, 1: sells. */
const direction = oneOf(0, 1)
const side = oneOf('buy', 'sell')

export const c2c = {
  home: web('/c2c', {
    tab: optional(oneOf('c2c', 'order', 'entrust', 'my')),
    pageType: optional(oneOf('order', 'entrust')),
    /** `fastTrade`: only the lists, without the tab bar. */
    type: optional(oneOf('', 'fastTrade')),
  }),
  take: web('/c2c/plance', { advertiseNo: text }),

  ad: web('/c2c/entrust', { orderNo: text }),
  /** Creates an ad, or edits the one with `orderNo`. */
  adForm: web('/c2c/entrustForm', { orderNo: optional(text), tab: optional(oneOf('', '0', '1')) }),

  /** The member's payment methods. */
  accounts: web('/c2c/payment'),
  accountForm: web('/c2c/paymentForm/:id?', { id: optional(text), payType: optional(text) }),

  order: web('/c2c/business', {
    orderNo: text,
    direction,
    from: optional(oneOf('', 'order')),
    type: optional(oneOf('', 'fastTrade')),
  }),
  chat: web('/c2c/chat', { orderNo: text, direction }),
  cancel: web('/c2c/cancel', { orderNo: text, direction }),
  appeal: web('/c2c/appeal', {
    orderNo: text,
    directionName: side,
    editType: optional(oneOf('', 'append', 'view')),
    isTest: optional(text),
  }),
  done: web('/c2c/success', {
    type: oneOf('appeal', 'entrustForm'),
    orderNo: optional(text),
    directionName: optional(text),
    /** How many pages the back button skips. */
    pageStep: optional(text),
  }),
}
