import { refuse } from '../core/context'
import type { Translated } from '../core/wording'

export const errors = {
  unknownProduct: refuse({
    en: 'This product is no longer available.',
    zh_CN: '该产品已下架',
    zh_TW: '該產品已下架',
    jp: 'この商品は取り扱いを終了しました。',
    kor: '더 이상 제공되지 않는 상품입니다.',
    vn: 'Sản phẩm này không còn nữa.',
  }),
  notEarning: refuse({
    en: 'This holding has already been redeemed.',
    zh_CN: '该笔理财已赎回',
    zh_TW: '該筆理財已贖回',
    jp: 'この運用はすでに払い戻し済みです。',
    kor: '이미 상환된 상품입니다.',
    vn: 'Khoản đầu tư này đã được tất toán.',
  }),
}

/** `amount` includes the coin: "10 USDT". */
export const atLeast = (amount: string): Translated => ({
  en: `Please subscribe at least ${amount}.`,
  zh_CN: `单笔最少申购 ${amount}`,
  zh_TW: `單筆最少申購 ${amount}`,
  jp: `申込は${amount}からです。`,
  kor: `최소 ${amount}부터 예치할 수 있습니다.`,
  vn: `Vui lòng đăng ký ít nhất ${amount}.`,
})
export const atMost = (amount: string): Translated => ({
  en: `At most ${amount} can be subscribed now.`,
  zh_CN: `目前最多可申购 ${amount}`,
  zh_TW: `目前最多可申購 ${amount}`,
  jp: `現在申し込めるのは${amount}までです。`,
  kor: `현재 최대 ${amount}까지 예치할 수 있습니다.`,
  vn: `Hiện có thể đăng ký tối đa ${amount}.`,
})
