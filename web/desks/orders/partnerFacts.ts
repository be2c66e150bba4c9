import { formatTime } from '@common/time/dates'
import type { TradeSide } from '@common/records/c2c/sides'
import { type PartnerOrder, partnerStatus } from '@common/records/desks'
import { fill } from '@common/texts/fill'
import type { TextOf, WebTextKey } from '@common/texts/web'
import type { Fact } from '../../views/fact'

const { failed, done, waitsForMember, waitsForPartner, returned, appealed } = partnerStatus

/** Has the order been settled, or nearly so? Then it is told what it came to. */
export const isSettled = (side: TradeSide, { tradeStatus }: PartnerOrder): boolean =>
  tradeStatus === done || tradeStatus === appealed || (side === 'seller' && tradeStatus === waitsForMember)

export function partnerFacts(side: TradeSide, order: PartnerOrder, t: TextOf): Fact[] {
  const currency = order.legalUnit.toUpperCase()
  const amount = (text: string | undefined, unit: string) => `${text || '--'} ${unit}`
  const hasSettled = isSettled(side, order)
  const facts: (readonly [WebTextKey, string | undefined, string?] | false)[] = [
    ['dingdanhao', order.otcOrderNo, order.otcOrderNo],
    ['fsTrade.orderTime', formatTime(order.orderTime, 'MM/dd hh:mm')],
    ['initUnitPrice', amount(order.unitPriceStr, currency)],
    hasSettled && ['arriveUnitPrice', amount(order.arriveUnitPriceStr, currency)],
    ['initCoinAmount', amount(order.coinAmountStr, order.coinUnit)],
    hasSettled && ['arriveCoinAmount', amount(order.arriveCoinAmountStr, order.coinUnit)],
    ['initLegalAmount', amount(order.legalAmountStr, currency)],
    hasSettled && ['arriveLegalAmount', amount(order.arriveLegalAmountStr, currency)],
    order.tradeStatus === done && ['shouxufei', amount(order.feeStr, order.coinUnit)],
    side === 'seller' && ['shoukuanfangshi', order.payChannel && t('c2c.bankCard')],
    side === 'seller' && ['shoukuanzhanghao', order.payCardNo],
  ]
  return facts.flatMap((fact) => {
    const [text, value, copied] = fact || []
    return text && value ? [{ name: t(text), value, copied }] : []
  })
}

/** What has happened, and what comes next. */
export function partnerOutcome(
  side: TradeSide,
  { tradeStatus, remark, coinUnit }: PartnerOrder,
  t: TextOf,
): { title?: string; text: string } {
  const help = t('questionsOrderContactCustomerService')
  switch (tradeStatus) {
    case failed:
      return { title: remark && t('whyFailed') + remark, text: help }
    case waitsForMember:
      return side === 'seller'
        ? { title: t('waitConfirmStatusRemarkTitle'), text: t('waitConfirmStatusRemarkText') }
        : { title: t('waitBuyerPay'), text: help }
    case waitsForPartner:
      return { title: t('waitProcessStatusRemarkTitle'), text: t('waitProcessStatusRemarkText') }
    case returned:
      return { title: fill(t('backStatusRemarkTitle'), { coin: coinUnit }), text: remark || help }
    case appealed:
      return { title: t('appealStatusRemarkTitle'), text: t('appealStatusRemarkText') }
    case done:
      return { title: remark && t('jiaoychg'), text: help }
    default:
      return { text: help }
  }
}
