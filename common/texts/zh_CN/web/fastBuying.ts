/*
 * Chinese wording for the quick purchase and sale of coins, covering limits, payment accounts and
 * the final confirmation.
 */
import type * as en from '../../en/web/fastBuying'

/**
 * Everything sits under one hyphenated key, so access needs brackets:
 * fastBuying['fast-coin-buying'].max. 'less-than' states the minimum and 'greater-than' the
 * maximum: 100 gives "最少 100" and "最多 100".
 */
export const fastBuying: typeof en.fastBuying = {
  'fast-coin-buying': {
    transfer: '划转',
    toFinish: '去处理',
    'less-than': '最少 {amount}',
    'greater-than': '最多 {amount}',
    'choose-payment': '选择支付方式',
    'choose-sale-payment': '选择收款方式',
    max: '全部出售',
    limitBuy: '快捷交易仅支持使用身份证完成认证的用户',
    'zero-fee': '零手续费',
    nobody: '暂无匹配的报价，请更换金额',
    'best-price': '最优价格',
    unBindPayment: '尚未绑定该账户',
    bindPayment: '已绑定账户',
    'account-create': '添加账户',
    modify: '修改',
    modifyBankCard: '修改银行卡',
    'choose-account': '选择银行卡',
    'purchase-detail': '确认购买',
    payWay: '支付方式',
    'pay-channel': '支付渠道',
    payTip: '请使用本人实名账户付款，他人代付将被退回',
    'sales-confirm': '确认出售',
    'sales-tips': '收到款项前，您的数字货币将暂时冻结',
  },
}
