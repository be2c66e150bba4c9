/*
 * Joins the Vietnamese texts of trading between members into one group, which the web texts expose
 * as c2c.
 */
import type * as en from '../../en/web/c2c'
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * The spreads come after the keys written here, so a module with the same key would replace it.
 */
export const c2c: typeof en.c2c = {
  number: 'Số lượng',
  buy: 'Mua',
  sell: 'Bán',
  bankCard: 'Thẻ ngân hàng',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',
  bankAccount: 'Số thẻ',
  wechatAccount: 'Tài khoản WeChat',
  aliAccount: 'Tài khoản Alipay',
  c2cReciveName: 'Tên trên mã QR',
  c2cReciveNameQR: 'Ghi chú mã QR',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
