import { formatDecimal } from '@common/numbers'
import type { DecimalValue } from '@common/records/wallets'
import { interpolate, type ShellTexts } from '@common/texts'

/** An order as a form hands it to its confirmation. Codes are numbers or their texts. */
export interface OrderInfo {
  /** 1 buys. */
  direction?: number | string
  symbol?: string
  baseSymbol?: string
  coinSymbol?: string
  limitAmount?: DecimalValue
  /** The whole contracts that an amount in USDT opens. */
  contracts?: DecimalValue
  unitType?: number | string

  // Spot
  /** At the market (0), at a limit (1), at a trigger price. */
  spotType?: number | string
  limitPrice?: DecimalValue
  /** What is spent, in the quote coin. */
  tradePrice?: DecimalValue
  /** At the market: about so much comes in, of the coin that doesn't leave. */
  gain?: DecimalValue
  /** What the exchange takes of the coin that comes in. */
  fee?: DecimalValue

  // Contracts
  contractType?: number | string
  lendTime?: DecimalValue
  symbolPrice?: DecimalValue
  triggerPrice?: DecimalValue
  /** Takes the best price of the other side. */
  bbo?: boolean
  trailCouponNo?: string
  switchLimitBtn?: boolean
  limitBuy?: DecimalValue
  limitSell?: DecimalValue
}

export interface Row {
  name: string
  value: string
}

/** To the last digit: what is confirmed is what leaves. */
const written = (amount: DecimalValue | undefined, unit?: string) => formatDecimal(amount, 18, { unit })

function kindOf(code: number | string | undefined, t: ShellTexts): string {
  if (Number(code) === 1) return t.xianjiajiaoy
  return Number(code) === 0 ? t.shijiajiaoy : t.triggerOrder
}

export function spotRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, coinSymbol, spotType } = order
  const unit = Number(order.unitType)
  const spends = unit === 1 && Number(order.direction) === 1
  const gain = order.gain ? ` ≈ ${written(order.gain, unit === 2 ? baseSymbol : coinSymbol)}` : ''
  return [
    {
      name: t.weituojiage,
      value: Number(spotType) === 0 ? t.shijia : written(order.limitPrice, baseSymbol),
    },
    {
      name: unit === 1 ? t.xiadanjine : t.number,
      value:
        written(spends ? order.tradePrice : order.limitAmount, unit === 2 ? coinSymbol : baseSymbol) + gain,
    },
    {
      name: `${t.shouxf} (${Number(order.direction) === 1 ? coinSymbol : baseSymbol})`,
      value: written(order.fee),
    },
    { name: t.leixing, value: kindOf(spotType, t) },
  ]
}

export function contractRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, coinSymbol, contractType } = order
  const units = { 1: t.cont, 2: coinSymbol, 3: 'USDT' }
  const unit = units[Number(order.unitType) as 1 | 2 | 3]
  const amount = written(order.limitAmount, unit)
  const contracts = order.contracts ? written(order.contracts, t.cont) : ''
  const inContracts = unit === 'USDT' && contracts ? ` ≈ ${contracts}` : ''
  // All that a trial coupon pays for when the order arrives.
  const wholeCoupon = ['100%', contracts && interpolate(t.opensAtMost, { amount: contracts })]
    .filter(Boolean)
    .join(' · ')
  const trigger = { name: t.triggerPrice, value: `${t.newP} ${written(order.triggerPrice, baseSymbol)}` }
  return [
    ...(Number(contractType) === 2 ? [trigger] : []),
    { name: t.weituojiage, value: order.bbo ? t.bbo : written(order.symbolPrice, baseSymbol) },
    { name: t.number, value: order.trailCouponNo ? wholeCoupon : amount + inContracts },
    { name: t.leixing, value: kindOf(contractType, t) },
  ]
}

/** Where the position is to close by itself. */
export function targetRows(order: OrderInfo, t: ShellTexts): Row[] {
  const { baseSymbol, limitBuy, limitSell } = order
  if (!order.switchLimitBtn || Number(order.contractType) === 2) return []
  const target = (price: DecimalValue | undefined, trigger: string, closing: string): Row[] =>
    price
      ? [
          { name: trigger, value: `${t.limitMark} ${written(price, baseSymbol)}` },
          { name: closing, value: t.shijia },
        ]
      : []
  return [
    ...target(limitBuy, t.limitProfitPrice, t.limitProfitEntrustPrice),
    ...target(limitSell, t.limitLossPrice, t.limitLossEntrustPrice),
  ]
}
