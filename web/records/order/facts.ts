import { formatTime } from '@common/time/dates'
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero, type Decimal } from '@common/numbers/decimal'
import {
  isMarketOrder,
  isContract,
  isFilled,
  type Order,
  formatOrderStatus,
  totalScale,
  orderTimeOf,
} from '@common/orders/order'
import { orderAmountInUnit } from '@common/orders/units'
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'
import type { Translate } from '@common/texts/web'

/** The pair's decimals of prices and amounts. */
export interface Scales {
  priceScale: number
  coinScale: number
}

export interface Fact {
  name: string
  value: string
  isFilled?: boolean
}

export interface Fill {
  price: DecimalValue
  amount: DecimalValue
  time?: number
}

/** The fields that spot and contract orders have in common. */
interface Common {
  /** Number of contracts, or coins on the spot market. */
  volume: Decimal
  filled: Decimal
  /** Coins per contract; 1 on the spot market. */
  share: Decimal
  price: Decimal
  /** 0 while nothing is filled. */
  average: Decimal
  fee: DecimalValue | undefined
}

const common = (order: Order): Common => (isContract(order) ? ofContract(order) : ofSpot(order))

const ofContract = (order: ContractOrder): Common => ({
  volume: toDecimalOrZero(order.volume),
  filled: toDecimalOrZero(order.tradedVolume),
  share: toDecimalOrZero(order.shareNumber),
  price: toDecimalOrZero(order.entrustPrice),
  average: toDecimalOrZero(order.tradedPrice),
  fee: order.entrustType === 'OPEN' ? order.openFee : order.closeFee,
})

const ofSpot = (order: SpotOrder): Common => ({
  volume: toDecimalOrZero(order.amount),
  filled: toDecimalOrZero(order.tradedAmount),
  share: toDecimalOrZero(1),
  price: toDecimalOrZero(order.price),
  average: toDecimalOrZero(order.detail?.length ? order.avgPrice : 0),
  fee: order.fee,
})

const isMarketBuy = (order: Order) => order.type === 'MARKET_PRICE' && order.direction === 'BUY'

/** Converts contracts into the unit of the order. */
const counted = (order: Order, volume: Decimal): Decimal | undefined =>
  isContract(order) ? orderAmountInUnit(order, volume.toString()) : volume

/** The unit of the filled amount. */
export const fillUnit = (order: Order, t: Translate): string =>
  isContract(order) ? { 1: t('cont'), 2: order.coinSymbol, 3: 'USDT' }[order.unitType] : order.coinSymbol

/** Orders without fills have no fee. */
const isCharged = (order: Order) => isFilled(order) || order.status === 'SOME' || order.status === 'PARTLY'

export function factsOf(order: Order, { priceScale, coinScale }: Scales, t: Translate): Fact[] {
  const { volume, filled, share, price, average, fee } = common(order)
  const { coinSymbol, baseSymbol, type } = order
  const onSpot = !isContract(order)
  const cents = totalScale(priceScale)
  const worth = (value: Decimal) => `${formatDecimal(value, cents)} ${baseSymbol}`

  const [unit, scale] = onSpot && isMarketBuy(order) ? [baseSymbol, cents] : [fillUnit(order, t), coinScale]
  const amount = (of: Decimal, decimals = coinScale) => {
    const value = counted(order, of)
    return value ? formatDecimal(value, onSpot ? decimals : 20) : '-'
  }

  const value =
    onSpot && isMarketBuy(order) ? average.greaterThan(0) && volume : price.times(volume).times(share)
  const kinds = { MARKET_PRICE: t('shijia'), LIMIT_PRICE: t('xianjiajiaoy'), SPOT_LIMIT: t('zhiyingzhisun') }

  const charged = onSpot && order.direction === 'BUY' ? coinSymbol : baseSymbol
  const feeScale = onSpot && order.direction === 'SELL' ? 4 : 8

  const facts: (Fact | false)[] = [
    { name: t('jiaoyizhuabgtai'), value: formatOrderStatus(order), isFilled: isFilled(order) },
    { name: t('entrustType'), value: kinds[type] ?? '-' },
    { name: t('weituoshuliang'), value: `${amount(volume, scale)} ${unit}` },
    Number(order.triggerPrice) > 0 && {
      name: t('chufajiage'),
      value: `${t('newP')} ${formatDecimal(toDecimalOrZero(order.triggerPrice), 20)}`,
    },
    {
      name: t('weituojiage'),
      value: isMarketOrder(order)
        ? t('shijia')
        : price.greaterThan(0)
          ? `${formatDecimal(price, priceScale)}${onSpot ? ` ${baseSymbol}` : ''}`
          : '-',
    },
    {
      name: t('yichengjiaoshul'),
      value: `${amount(filled)} ${fillUnit(order, t)}`,
    },
    { name: t('chengjiaozhuanjia'), value: average.greaterThan(0) ? worth(average) : '-' },
    { name: t('entrustAmount'), value: value && value.greaterThan(0) ? worth(value) : '-' },
    {
      name: t('amountCompleted'),
      value: average.greaterThan(0) ? worth(average.times(filled).times(share)) : '-',
    },
    ...targetsOf(order, t),
    {
      name: t('shouxf'),
      value:
        isCharged(order) && Number(fee) ? `${formatDecimal(toDecimalOrZero(fee), feeScale)} ${charged}` : '-',
    },
    Number(order.deductionFee) > 0 && {
      name: t('couponFee'),
      value: `${formatDecimal(toDecimalOrZero(order.deductionFee), feeScale)} ${charged}`,
    },
    { name: t('weituoshijian'), value: formatTime(orderTimeOf(order), 'yyyy/MM/dd hh:mm:ss', '-') },
  ]
  return facts.filter((fact) => fact !== false)
}

/** Take profit and stop loss. */
const targetsOf = ({ takeProfitPrice, stopLossPrice }: Order, t: Translate): Fact[] =>
  (
    [
      [takeProfitPrice, 'limitProfitPrice', 'limitProfitEntrustPrice'],
      [stopLossPrice, 'limitLossPrice', 'limitLossEntrustPrice'],
    ] as const
  )
    .filter(([price]) => Number(price) > 0)
    .flatMap(([price, trigger, closing]) => [
      { name: t(trigger), value: `${t('limitMark')} ${formatDecimal(toDecimalOrZero(price), 20)}` },
      { name: t(closing), value: t('shijia') },
    ])

/** Contract orders only report all fills together. */
export function fillsOf(order: Order): Fill[] {
  if (!isContract(order)) return order.detail ?? []
  const { filled, average } = common(order)
  const amount = counted(order, filled)?.toFixed()
  if (!amount || !filled.greaterThan(0)) return []
  return [{ price: average.toFixed(), amount, time: order.completedTime }]
}
