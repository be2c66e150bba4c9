/*
 * Japanese texts for quick buying and selling: amount limits, payment accounts and the
 * confirmation of a purchase or sale.
 */
import type * as en from '../../en/web/fastBuying'

/**
 * The texts sit one level down, so KeyOf would spell a key as "fast-coin-buying.max". The wording
 * of less-than and greater-than includes the bound itself: with 100 as {amount}, exactly 100 is
 * acceptable in both.
 */
export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    transfer: '振替',
    unfinished: '完了していない注文があります。',
    toFinish: '確認する',
    'less-than': '{amount}以上で入力してください',
    'greater-than': '{amount}以下で入力してください',
    'choose-payment': '支払い方法を選ぶ',
    'choose-sale-payment': '受取方法を選ぶ',
    max: 'すべて売却',
    limitBuy:
      'かんたん購入・売却は、身分証で本人確認を済ませた方のみご利用いただけます。パスポートの方はC2C取引をご利用ください。',
    'zero-fee': '手数料無料',
    nobody: '現在この金額に合う相手がいません。別の金額をお試しください。',
    'best-price': '最良価格',
    unBindPayment: 'まだ登録されていません',
    refundTip: '取引が成立しなかったときの返金先です。購入前に登録してください。',
    bindPayment: '登録済み',
    'account-create': '追加',
    modify: '変更',
    modifyBankCard: '変更',
    'choose-account': '口座を選ぶ',
    'purchase-detail': '購入内容の確認',
    payWay: '支払い方法',
    'pay-channel': '取引方法',
    payTip: 'ご本人名義の口座からお支払いください。他人名義の支払いは返金されます。',
    'sales-confirm': '売却内容の確認',
    'sales-tips': '入金が確認されるまで、コインは保留されます。',
  },
}
