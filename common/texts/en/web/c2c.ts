/*
 * Builds one flat table for trades between members from its own labels and six groups.
 */
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * The groups come after the labels here, so a group that reuses a key such as number would replace
 * the label.
 */
export const c2c = {
  number: 'Amount',
  buy: 'Buy',
  sell: 'Sell',

  // Payment types
  bankCard: 'Bank card',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',

  // Payment method of the payee
  bankAccount: 'Card number',
  wechatAccount: 'WeChat account',
  aliAccount: 'Alipay account',
  c2cReciveName: 'Name on the QR code',
  c2cReciveNameQR: 'Note on the QR code',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
