/*
 * Turns a loosely typed order into named rows of text for display. Spot and contract orders have
 * their own functions, which share the exact number format and the naming of order kinds; TP/SL
 * rows are built separately. Since codes may arrive as texts, they are converted with Number
 * before each comparison.
 */
import { parseUnit } from '@common/records/orders'
import { unitName } from '@common/orders/units'
import { formatDecimal } from '@common/numbers'
import type { DecimalValue } from '@common/records/wallets'
import { interpolate, type ShellTexts } from '@common/texts'

/** Codes are numbers or numeric texts. */
export interface OrderInfo {
  /** 1 for buying. */
  direction?: number | string
  symbol?: string
  baseSymbol?: string
  coinSymbol?: string
  /**
   * Counted in the unit that unitType names, except that a spot purchase in the quote coin shows
   * tradePrice instead.
   */
  limitAmount?: DecimalValue
  /** Whole contracts that an amount in USDT opens. */
  contracts?: DecimalValue
  unitType?: number | string

  // Spot
  /** Market (0), limit (1) or trigger. */
  spotType?: number | string
  limitPrice?: DecimalValue
  /** The amount spent, in the quote coin. */
  tradePrice?: DecimalValue
  /** The estimated amount received by a market order. */
  gain?: DecimalValue
  /** The exchange's fee, in the received coin. */
  fee?: DecimalValue

  // Contracts
  contractType?: number | string
  lendTime?: DecimalValue
  symbolPrice?: DecimalValue
  triggerPrice?: DecimalValue
  /** Uses the best price of the opposite side. */
  bbo?: boolean
  /**
   * When set, the amount row shows 100% rather than limitAmount.
   */
  trailCouponNo?: string
  /**
   * Without it, limitBuy and limitSell are ignored even if they have values.
   */
  switchLimitBtn?: boolean
  limitBuy?: DecimalValue
  limitSell?: DecimalValue
}

export interface Row {
  name: string
  value: string
}

/** With all digits, as the order is sent. */
const formatExact = (amount: DecimalValue | undefined, unit?: string) => formatDecimal(amount, 18, { unit })

/**
 * Any code other than 0 and 1 is shown as a trigger order, including a missing one, which converts
 * to NaN.
 */
function formatKind(code: number | string | undefined, t: ShellTexts): string {
  if (Number(code) === 1) return t.xianjiajiaoy
  return Number(code) === 0 ? t.shijiajiaoy : t.triggerOrder
}

export function spotRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, coinSymbol, spotType } = order
  const unit = Number(order.unitType)
  // Buying with an amount in the quote coin is the one case where the entered amount is what is
  // spent.
  const isSpending = unit === 1 && Number(order.direction) === 1
  // The estimate is in the opposite coin to the amount: selling 0.00018 BTC for about 19.11 USDT
  // reads "0.00018 BTC ≈ 19.11 USDT". Without an estimate, nothing is added.
  const gain = order.gain ? ` ≈ ${formatExact(order.gain, unit === 2 ? baseSymbol : coinSymbol)}` : ''
  return [
    {
      name: t.weituojiage,
      value: Number(spotType) === 0 ? t.shijia : formatExact(order.limitPrice, baseSymbol),
    },
    {
      name: unit === 1 ? t.xiadanjine : t.number,
      value:
        formatExact(isSpending ? order.tradePrice : order.limitAmount, unit === 2 ? coinSymbol : baseSymbol) +
        gain,
    },
    {
      name: `${t.shouxf} (${Number(order.direction) === 1 ? coinSymbol : baseSymbol})`,
      value: formatExact(order.fee),
    },
    { name: t.leixing, value: formatKind(spotType, t) },
  ]
}

export function contractRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, coinSymbol, contractType } = order
  const unit = unitName(parseUnit(Number(order.unitType)), coinSymbol ?? '', t.cont)
  const amount = formatExact(order.limitAmount, unit)
  const contracts = order.contracts ? formatExact(order.contracts, t.cont) : ''
  // Only amounts in USDT need the conversion: 1200 USDT that opens 9 contracts reads "1,200 USDT ≈
  // 9 Cont". Amounts in coins or contracts stand alone.
  const inContracts = unit === 'USDT' && contracts ? ` ≈ ${contracts}` : ''
  // The maximum that a trial coupon can pay for.
  const wholeCoupon = ['100%', contracts && interpolate(t.opensAtMost, { amount: contracts })]
    .filter(Boolean)
    .join(' · ')
  // Built for every order but shown only for kind 2, ahead of the order price.
  const trigger = { name: t.triggerPrice, value: `${t.newP} ${formatExact(order.triggerPrice, baseSymbol)}` }
  return [
    ...(Number(contractType) === 2 ? [trigger] : []),
    { name: t.weituojiage, value: order.bbo ? t.bbo : formatExact(order.symbolPrice, baseSymbol) },
    { name: t.number, value: order.trailCouponNo ? wholeCoupon : amount + inContracts },
    { name: t.leixing, value: formatKind(contractType, t) },
  ]
}

export function tpSlRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, limitBuy, limitSell } = order
  // Trigger orders show no TP/SL, even when it is switched on and prices are given.
  if (!order.switchLimitBtn || Number(order.contractType) === 2) return []
  // Gives a pair of rows for a price, the trigger and the market close, or none if the price is
  // missing or empty. Take profit and stop loss can therefore appear independently.
  const rowsOf = (price: DecimalValue | undefined, trigger: string, closing: string): Row[] =>
    price
      ? [
          { name: trigger, value: `${t.limitMark} ${formatExact(price, baseSymbol)}` },
          { name: closing, value: t.shijia },
        ]
      : []
  return [
    ...rowsOf(limitBuy, t.limitProfitPrice, t.limitProfitEntrustPrice),
    ...rowsOf(limitSell, t.limitLossPrice, t.limitLossEntrustPrice),
  ]
}
