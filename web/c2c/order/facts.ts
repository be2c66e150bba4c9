/*
 * Turns a trade into rows of name and value for display. The deal, the verdict on an appeal and
 * the ad each have their own list, and wording follows the viewer's side and role. Values are
 * formatted for reading, while `copied` holds what goes to the clipboard.
 */
import { formatDecimal, toPlainDecimal } from '@common/numbers'
import { formatTime } from '@common/time/dates'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import type { Trade } from '@common/records/c2c/trades'
import type { Translate, WebTextKey } from '@common/texts/web'
import { payTypeLabel, payeeOf } from '../../deals/payee'
import type { Fact } from '../../views/fact'

/**
 * A merchant sees the taker's KYC name, or the real name where that is empty; a taker sees the
 * merchant's name.
 */
export const counterpartyName = (trade: Trade): string =>
  trade.role === 'merchant' ? trade.tradeKycName || trade.tradeRealName : trade.merchantName

/**
 * The total is copied as a plain decimal, without the currency format that is shown. A payee
 * without a pay type gives "--".
 */
export function dealFacts(trade: Trade, t: Translate): Fact[] {
  const { side, otcOrderNo: number, coinUnit, frenchCurrency: currency, convertAmount: total } = trade
  const { payType } = payeeOf(trade)
  return [
    { name: t('dingdanhao'), value: number, copied: number },
    { name: t('c2c.total'), value: formatFiatAmount(total, currency), copied: toPlainDecimal(total) },
    { name: t('unPrice'), value: formatFiatAmount(trade.tradePrice, currency) },
    { name: t('c2c.number'), value: `${formatDecimal(trade.tradeAmount)} ${coinUnit}` },
    { name: t(side === 'buyer' ? 'c2c.seller' : 'c2c.buyer'), value: counterpartyName(trade) },
    { name: t('c2c.payMethod'), value: payType ? payTypeLabel(payType, t) : '--' },
    { name: t('time'), value: formatTime(trade.createTime, 'yyyy/MM/dd hh:mm:ss', '-') },
  ]
}

/**
 * A result that isn't listed here has no text, and its row shows "--".
 */
const verdicts: Partial<Record<number, WebTextKey>> = { 1: 'c2c.giveBuyer', 2: 'c2c.reciveSeller' }

/**
 * A missing `assetResult` is read as 0, which has no verdict, so both rows also work before
 * anything is decided.
 */
export const verdictFacts = ({ assetResult, arbitrationResultDesc: reason }: Trade, t: Translate): Fact[] => {
  const verdict = verdicts[assetResult ?? 0]
  return [
    { name: t('c2c.appealForm.verdict'), value: verdict ? t(verdict) : '--' },
    { name: t('c2c.appealForm.verdictReason'), value: reason || '--' },
  ]
}

/**
 * The note's row is left out altogether when the note is empty, unlike the verdict's rows, which
 * show a dash.
 */
export const adFacts = ({ advertiseNo, side, qrCodeRemark: note }: Trade, t: Translate): Fact[] => [
  { name: t('c2c.entrustNo'), value: advertiseNo, copied: advertiseNo },
  { name: t('c2c.entrustType'), value: t(side === 'buyer' ? 'c2c.buy' : 'c2c.sell') },
  ...(note ? [{ name: t('c2c.c2cReciveNameQR'), value: note }] : []),
]
