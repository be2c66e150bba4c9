import { interpolate } from '@common/texts/interpolate'
import type { Translated } from '../core/wording'

export const words = {
  notOpen: {
    en: 'Trading in this pair has not started yet.',
    zh_CN: '该交易对尚未开放交易',
    zh_TW: '該交易對尚未開放交易',
    jp: 'この銘柄はまだ取引を開始していません。',
    kor: '아직 거래가 시작되지 않은 종목입니다.',
    vn: 'Cặp này chưa mở giao dịch.',
  },
  invalidOrder: {
    en: 'This order could not be read.',
    zh_CN: '委托信息有误',
    zh_TW: '委託資訊有誤',
    jp: '注文内容を読み取れませんでした。',
    kor: '주문 내용을 확인할 수 없습니다.',
    vn: 'Thông tin lệnh không hợp lệ.',
  },
  noPrice: {
    en: 'Please enter a price.',
    zh_CN: '请输入价格',
    zh_TW: '請輸入價格',
    jp: '価格を入力してください。',
    kor: '가격을 입력해 주세요.',
    vn: 'Vui lòng nhập giá.',
  },
  noAmount: {
    en: 'Please enter an amount.',
    zh_CN: '请输入数量',
    zh_TW: '請輸入數量',
    jp: '数量を入力してください。',
    kor: '수량을 입력해 주세요.',
    vn: 'Vui lòng nhập số lượng.',
  },
  unknownOrder: {
    en: 'There is no such order.',
    zh_CN: '委托不存在',
    zh_TW: '委託不存在',
    jp: '注文が見つかりません。',
    kor: '존재하지 않는 주문입니다.',
    vn: 'Không tìm thấy lệnh.',
  },
  alreadyEnded: {
    en: 'This order has already been filled or cancelled.',
    zh_CN: '委托已成交或已撤销',
    zh_TW: '委託已成交或已撤銷',
    jp: 'この注文はすでに約定または取消済みです。',
    kor: '이미 체결되었거나 취소된 주문입니다.',
    vn: 'Lệnh đã khớp hoặc đã hủy.',
  },
} as const satisfies Record<string, Translated>

export const tooManyPriceDecimals = (decimals: number): Translated => ({
  en: interpolate('Prices of this pair have at most {decimals} {decimals|decimal|decimals}.', { decimals }),
  zh_CN: `价格最多 ${decimals} 位小数`,
  zh_TW: `價格最多 ${decimals} 位小數`,
  jp: `価格は小数点以下${decimals}桁までです。`,
  kor: `가격은 소수점 ${decimals}자리까지 입력할 수 있습니다.`,
  vn: `Giá có tối đa ${decimals} chữ số thập phân.`,
})
export const tooManyAmountDecimals = (decimals: number): Translated => ({
  en: interpolate('Amounts of this coin have at most {decimals} {decimals|decimal|decimals}.', { decimals }),
  zh_CN: `数量最多 ${decimals} 位小数`,
  zh_TW: `數量最多 ${decimals} 位小數`,
  jp: `数量は小数点以下${decimals}桁までです。`,
  kor: `수량은 소수점 ${decimals}자리까지 입력할 수 있습니다.`,
  vn: `Số lượng có tối đa ${decimals} chữ số thập phân.`,
})
/** `amount` includes the coin: "5 USDT". */
export const belowMinimum = (amount: string): Translated => ({
  en: `The smallest order is ${amount}.`,
  zh_CN: `单笔最小为 ${amount}`,
  zh_TW: `單筆最小為 ${amount}`,
  jp: `1回の注文は${amount}以上です。`,
  kor: `최소 주문 금액은 ${amount}입니다.`,
  vn: `Lệnh tối thiểu là ${amount}.`,
})
export const aboveMaximum = (amount: string): Translated => ({
  en: `The largest order is ${amount}.`,
  zh_CN: `单笔最大为 ${amount}`,
  zh_TW: `單筆最大為 ${amount}`,
  jp: `1回の注文は${amount}までです。`,
  kor: `최대 주문 수량은 ${amount}입니다.`,
  vn: `Lệnh tối đa là ${amount}.`,
})
