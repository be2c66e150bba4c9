/*
 * Derives the labelled facts and the outcome message of a partner order, which carries initial
 * amounts and separate `arrive` amounts. `isSettled` decides whether the `arrive` facts are added,
 * and `coinsAfterFee` whether a buyer sees the amount left after the fee. `partnerFacts` combines
 * the two, and the rows of the order list use them as well. The side has to be passed in, as it is
 * not read from the order.
 */
import { toDecimal, toDecimalOrZero } from '@common/numbers/decimal'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { formatTime } from '@common/time/dates'
import type { TradeSide } from '@common/records/c2c/sides'
import { type PartnerOrder, partnerStatus } from '@common/records/desks'
import { interpolate } from '@common/texts/interpolate'
import type { Translate, WebTextKey } from '@common/texts/web'
import type { Fact } from '../../views/fact'
import { completedText } from './completedText'

const { failed, done, waitsForMember, waitsForPartner, returned, appealed } = partnerStatus

/** Settled orders show their final amounts. */
export const isSettled = (side: TradeSide, { tradeStatus }: PartnerOrder): boolean =>
  tradeStatus === done || tradeStatus === appealed || (side === 'seller' && tradeStatus === waitsForMember)

/**
 * Applies only to a buyer who still has to pay: 100 coins with a fee of 0.5 give `99.5`. A missing
 * fee counts as zero, while a coin amount that cannot be converted gives undefined.
 */
export function coinsAfterFee(side: TradeSide, order: PartnerOrder): string | undefined {
  if (side === 'seller' || order.tradeStatus !== waitsForMember) return undefined
  return toDecimal(order.coinAmountStr)?.minus(toDecimalOrZero(order.feeStr)).toFixed()
}

export function partnerFacts(side: TradeSide, order: PartnerOrder, t: Translate): Fact[] {
  const currency = order.legalUnit
  // The unit keeps the text from being empty, so a missing amount shows as `-- USDT` and its row
  // is not dropped below.
  const formatCoins = (text: string | undefined) => `${text || '--'} ${order.coinUnit}`
  const hasSettled = isSettled(side, order)
  const received = coinsAfterFee(side, order)
  // `false` stands for a fact that does not apply. The fee appears in two cases: when the coins
  // after the fee are known, and when the order is done.
  const facts: (readonly [WebTextKey, string | undefined, string?] | false)[] = [
    ['dingdanhao', order.otcOrderNo, order.otcOrderNo],
    ['fsTrade.orderTime', formatTime(order.orderTime, 'yyyy/MM/dd hh:mm:ss')],
    ['initUnitPrice', formatFiatAmount(order.unitPriceStr, currency)],
    hasSettled && ['arriveUnitPrice', formatFiatAmount(order.arriveUnitPriceStr, currency)],
    ['initCoinAmount', formatCoins(order.coinAmountStr)],
    hasSettled && ['arriveCoinAmount', formatCoins(order.arriveCoinAmountStr)],
    ['initLegalAmount', formatFiatAmount(order.legalAmountStr, currency)],
    hasSettled && ['arriveLegalAmount', formatFiatAmount(order.arriveLegalAmountStr, currency)],
    (received !== undefined || order.tradeStatus === done) && ['shouxufei', formatCoins(order.feeStr)],
    received !== undefined && ['shoudao', formatCoins(received)],
    side === 'seller' && ['shoukuanfangshi', order.payChannel && t('c2c.bankCard')],
    side === 'seller' && ['shoukuanzhanghao', order.payCardNo],
  ]
  // `fact || []` turns a `false` entry into undefined parts, so one test removes both the facts
  // that do not apply and those without a value, such as a missing card number.
  return facts.flatMap((fact) => {
    const [text, value, copied] = fact || []
    return text && value ? [{ name: t(text), value, copied }] : []
  })
}

export function partnerOutcome(
  side: TradeSide,
  { tradeStatus, remark, coinUnit, arriveCoinAmountStr }: PartnerOrder,
  t: Translate,
): { title?: string; text: string } {
  const help = t('questionsOrderContactCustomerService')
  switch (tradeStatus) {
    case failed:
      // Without a remark there is no title, instead of a label with nothing after it.
      return { title: remark && t('whyFailed') + remark, text: help }
    // The same status asks different things of the two sides: the seller confirms, the buyer pays.
    case waitsForMember:
      return side === 'seller'
        ? { title: t('waitConfirmStatusRemarkTitle'), text: t('waitConfirmStatusRemarkText') }
        : { title: t('waitBuyerPay'), text: help }
    case waitsForPartner:
      return { title: t('waitProcessStatusRemarkTitle'), text: t('waitProcessStatusRemarkText') }
    case returned:
      return { title: interpolate(t('backStatusRemarkTitle'), { coin: coinUnit }), text: remark || help }
    case appealed:
      return { title: t('appealStatusRemarkTitle'), text: t('appealStatusRemarkText') }
    case done:
      return { title: completedText(side, arriveCoinAmountStr, coinUnit, t), text: help }
    // Covers statuses this code does not know; the member still gets the hint about customer
    // service.
    default:
      return { text: help }
  }
}
