/*
 * The refusal for an amount that can't be read, worded in six languages.
 */
import { refuse } from '../core/context'

export const notAnAmount = refuse({
  en: 'Please enter an amount with at most 8 decimals.',
  zh_CN: '请输入数量，最多 8 位小数',
  zh_TW: '請輸入數量，最多 8 位小數',
  jp: '数量を小数点以下8桁までで入力してください。',
  kor: '수량을 소수점 8자리 이내로 입력해 주세요.',
  vn: 'Vui lòng nhập số lượng, tối đa 8 chữ số thập phân.',
})
