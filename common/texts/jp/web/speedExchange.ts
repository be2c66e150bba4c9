/*
 * Japanese texts for paying by phone number, with a merchant and a note.
 */
import type * as en from '../../en/web/speedExchange'

/**
 * tip asks for the number to be checked because payments cannot be undone.
 */
export const speedExchange: typeof en.speedExchange = {
  toExchange: '電話番号で支払う',
  reciveMan: '受取人',
  plsInputRecive: '受取人の電話番号を入力',
  plsInputAmount: '金額を入力',
  amount: '金額',
  plsSelectMerchant: '加盟店を選択',
  business: '加盟店',
  addInfo: 'メモを追加',
  info: 'メモ',
  toTrade: '支払う',
  title: '支払い内容の確認',
  paid: '支払いが完了しました',
  tip: '受取人の番号をご確認ください。支払いは取り消せません。',
}
