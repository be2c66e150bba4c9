/*
 * Builds the Japanese C2C dictionary by spreading six topic groups into one flat object beside
 * some labels of its own.
 */
import type * as en from '../../en/web/c2c'
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * When two groups share a key the later spread wins, so the order of the spreads matters.
 */
export const c2c: typeof en.c2c = {
  number: '数量',
  buy: '購入',
  sell: '売却',
  bankCard: '銀行カード',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',
  bankAccount: 'カード番号',
  wechatAccount: 'WeChatアカウント',
  aliAccount: 'Alipayアカウント',
  c2cReciveName: 'QRコードの名義',
  c2cReciveNameQR: 'QRコードのメモ',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
