import type * as en from '../../en/web/fastBuying'

export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    'fast-trade': 'かんたん取引',
    'input-amount': '入力できるのは',
    'less-than': '最低',
    'greater-than': '最高',
    'choose-payment': '支払い方法を選ぶ',
    'choose-sale-payment': '受取方法を選ぶ',
    max: 'すべて売却',
    limitBuy: 'かんたん取引は、身分証で本人確認を済ませた方のみご利用いただけます。',
    'zero-fee': '手数料無料',
    'best-price': '最良価格',
    unBindPayment: 'まだ登録されていません',
    bindPayment: '登録済み',
    'account-create': '追加',
    modify: '変更',
    modifyBankCard: '変更',
    'choose-account': '口座を選ぶ',
    'purchase-detail': '購入内容の確認',
    'pay-channel': '取引方法',
    payTip: 'ご本人名義の口座からお支払いください。他人名義の支払いは返金されます。',
    'sales-confirm': '売却内容の確認',
    'sales-tips': '入金が確認されるまで、コインは保留されます。',
  },
}
