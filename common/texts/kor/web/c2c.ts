/*
 * Gathers the Korean texts for trading between members into one flat object, from a few common
 * labels and six topic files.
 */
import type * as en from '../../en/web/c2c'
import { accounts } from './c2c/accounts'
import { ads } from './c2c/ads'
import { appeal } from './c2c/appeal'
import { chat } from './c2c/chat'
import { market } from './c2c/market'
import { order } from './c2c/order'

/**
 * Spreads are applied in order, so a key present in two topics silently takes the later text; keep
 * keys unique across them.
 */
export const c2c: typeof en.c2c = {
  number: '수량',
  buy: '구매',
  sell: '판매',
  bankCard: '은행 카드',
  wechatPay: 'WeChat Pay',
  aliPay: 'Alipay',
  bankAccount: '카드 번호',
  wechatAccount: 'WeChat 계정',
  aliAccount: 'Alipay 계정',
  c2cReciveName: 'QR 코드 예금주',
  c2cReciveNameQR: 'QR 코드 메모',

  ...market,
  ...ads,
  ...accounts,
  ...order,
  ...chat,
  ...appeal,
}
