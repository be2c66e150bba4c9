/*
 * Holds the Traditional Chinese texts of quick buying and selling, nested under a single key.
 */
import type * as en from '../../en/web/fastBuying'

/**
 * Keys with a hyphen, such as `'less-than'`, need quotes here and brackets when read. `{amount}`
 * must stay in both limit texts.
 */
export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    transfer: '劃轉',
    toFinish: '去處理',
    'less-than': '最少 {amount}',
    'greater-than': '最多 {amount}',
    'choose-payment': '選擇付款方式',
    'choose-sale-payment': '選擇收款方式',
    max: '全部出售',
    limitBuy: '快捷交易僅支援使用身分證完成認證的用戶',
    'zero-fee': '零手續費',
    nobody: '暫無匹配的報價，請更換金額',
    'best-price': '最優價格',
    unBindPayment: '尚未綁定該帳戶',
    bindPayment: '已綁定帳戶',
    'account-create': '新增帳戶',
    modify: '修改',
    modifyBankCard: '修改銀行卡',
    'choose-account': '選擇銀行卡',
    'purchase-detail': '確認購買',
    payWay: '付款方式',
    'pay-channel': '付款管道',
    payTip: '請使用本人名下的帳戶付款，他人代付將被退回',
    'sales-confirm': '確認出售',
    'sales-tips': '收到款項前，您的加密貨幣將暫時凍結',
  },
}
