import type { OrderKind } from '@common/backend/contracts'
import { formatDecimal } from '@common/numbers'
import { unitName } from '@common/orders/units'
import type { SpotSymbol } from '@common/records/markets'
import { usdtUnit } from '@common/records/orders'
import { interpolate, type ShellTexts } from '@common/texts'
import { canHaveTpSl } from './contract/draft'
import type { Order as ContractOrder } from './contract/request'
import { limitOrder, marketOrder, triggerOrder } from './order'
import { byValue } from './spot/draft'
import { estimateFee, estimateGain, type Order, orderTotal, sentUnit } from './spot/request'

export interface SpotOrder extends Order {
  terms: Pick<SpotSymbol, 'coinSymbol' | 'baseSymbol' | 'coinScale' | 'fee'>
}

export interface Row {
  name: string
  value: string
}

/** With all digits, as the order is sent. */
const formatExact = (amount: unknown, unit?: string) => formatDecimal(amount, 18, { unit })

function formatKind(kind: OrderKind, t: ShellTexts): string {
  if (kind === limitOrder) return t.xianjiajiaoy
  return kind === marketOrder ? t.shijiajiaoy : t.triggerOrder
}

export function spotRows(order: SpotOrder, t: ShellTexts): Row[] {
  const { draft, values, terms } = order
  const { baseSymbol, coinSymbol } = terms
  const isAtMarket = draft.kind === marketOrder
  const isValue = (isAtMarket ? sentUnit(draft) : draft.unit) === byValue
  const amount = isValue
    ? formatExact(orderTotal(order), baseSymbol)
    : formatExact(values.quantity, coinSymbol)
  const gain = isAtMarket && estimateGain(order, terms.coinScale)
  return [
    { name: t.weituojiage, value: isAtMarket ? t.shijia : formatExact(values.price, baseSymbol) },
    {
      name: isValue ? t.xiadanjine : t.number,
      value: amount + (gain ? ` ≈ ${formatExact(gain, isValue ? coinSymbol : baseSymbol)}` : ''),
    },
    {
      name: `${t.shouxf} (${draft.side === 'BUY' ? coinSymbol : baseSymbol})`,
      value: formatExact(estimateFee(order, terms)),
    },
    { name: t.leixing, value: formatKind(draft.kind, t) },
  ]
}

export function contractRows(
  { draft, values, contract, unit, couponNo }: ContractOrder,
  t: ShellTexts,
): Row[] {
  const { baseSymbol, coinSymbol } = contract
  const contracts = formatExact(values.contracts, t.cont)
  const amount = formatExact(values.amount, unitName(unit, coinSymbol, t.cont))
  const inContracts = unit === usdtUnit ? ` ≈ ${contracts}` : ''
  // The maximum that a trial coupon can pay for.
  const wholeCoupon = `100% · ${interpolate(t.opensAtMost, { amount: contracts })}`
  const trigger = { name: t.triggerPrice, value: `${t.newP} ${formatExact(draft.triggerPrice, baseSymbol)}` }
  return [
    ...(draft.kind === triggerOrder ? [trigger] : []),
    { name: t.weituojiage, value: draft.hasBestPrice ? t.bbo : formatExact(values.price, baseSymbol) },
    { name: t.number, value: couponNo ? wholeCoupon : amount + inContracts },
    { name: t.leixing, value: formatKind(draft.kind, t) },
  ]
}

export function tpSlRows(
  { draft, contract }: Pick<ContractOrder, 'draft' | 'contract'>,
  t: ShellTexts,
): Row[] {
  if (!draft.hasTpSl || !canHaveTpSl(draft)) return []
  const rowsOf = (price: string, trigger: string, closing: string): Row[] =>
    price
      ? [
          { name: trigger, value: `${t.limitMark} ${formatExact(price, contract.baseSymbol)}` },
          { name: closing, value: t.shijia },
        ]
      : []
  return [
    ...rowsOf(draft.takeProfit, t.limitProfitPrice, t.limitProfitEntrustPrice),
    ...rowsOf(draft.stopLoss, t.limitLossPrice, t.limitLossEntrustPrice),
  ]
}
