/*
 * Gathers the Chinese texts for trading between members into one flat object, from a few shared
 * labels and six topic modules.
 */
import type * as en from '../../en/web/c2c'
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * Keys must stay unique across the modules, because a later spread silently replaces an earlier
 * one. order brings a string named chat, which survives because the chat module puts its texts
 * under chatPage.
 */
export const c2c: typeof en.c2c = {
  number: '数量',
  buy: '购买',
  sell: '出售',
  bankCard: '银行卡',
  wechatPay: '微信支付',
  aliPay: '支付宝',
  bankAccount: '银行卡号',
  wechatAccount: '微信账号',
  aliAccount: '支付宝账号',
  c2cReciveName: '收款码户名',
  c2cReciveNameQR: '收款码备注',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
