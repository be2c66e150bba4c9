import type * as en from '../../en/web/c2c'

export const c2c: typeof en.c2c = {
  number: 'Số lượng',
  buy: 'Mua',
  sell: 'Bán',
  bankCard: 'Thẻ ngân hàng',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',
}
