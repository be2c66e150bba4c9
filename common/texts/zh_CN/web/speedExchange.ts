/*
 * Simplified Chinese wording for paying a person or merchant by phone number.
 */
import type * as en from '../../en/web/speedExchange'

/**
 * tip warns that a payment can't be taken back, so it belongs before the confirmation.
 */
export const speedExchange: typeof en.speedExchange = {
  toExchange: '手机号支付',
  reciveMan: '收款人',
  plsInputRecive: '请输入收款人手机号',
  plsInputAmount: '请输入金额',
  amount: '金额',
  plsSelectMerchant: '请选择商户',
  business: '商户',
  addInfo: '添加备注',
  info: '备注',
  toTrade: '支付',
  title: '确认支付',
  paid: '支付成功',
  tip: '请核对收款人手机号，支付后无法撤回',
}
