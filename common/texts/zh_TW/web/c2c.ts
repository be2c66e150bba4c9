/*
 * Merges the Traditional Chinese texts of C2C trading from six modules into one flat object, next
 * to some shared labels.
 */
import type * as en from '../../en/web/c2c'
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * A later spread replaces an equal key above it, so key names must differ between modules.
 */
export const c2c: typeof en.c2c = {
  number: '數量',
  buy: '購買',
  sell: '出售',
  bankCard: '銀行卡',
  wechatPay: '微信支付',
  aliPay: '支付寶',
  bankAccount: '銀行卡號',
  wechatAccount: '微信帳號',
  aliAccount: '支付寶帳號',
  c2cReciveName: '收款碼戶名',
  c2cReciveNameQR: '收款碼備註',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
