import type * as en from '../../en/web/c2c'

export const c2c: typeof en.c2c = {
  number: '數量',
  buy: '購買',
  sell: '出售',
  bankCard: '銀行卡',
  wechatPay: '微信支付',
  aliPay: '支付寶',
}
