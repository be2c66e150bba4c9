import { formatTime } from '@common/time/dates'
import { figure } from '@common/numbers'
import { amountOrZero, type Decimal } from '@common/numbers/decimal'
import {
  isAtMarket,
  isContract,
  isFilled,
  type Order,
  statusText,
  sumScale,
  timeOf,
} from '@common/orders/order'
import { countedIn } from '@common/orders/units'
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import type { Figure } from '@common/records/wallets'
import type { TextOf } from '@common/texts/web'

/** Decimals of prices and amounts of the pair. */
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
  price: Figure
  amount: Figure
  time?: number
}

/** What both markets tell of an order, by one set of names. */
interface Common {
  /** Ordered and filled: contracts on their market, coins on the other. */
  volume: Decimal
  filled: Decimal
  /** Coins in one of them. */
  share: Decimal
  price: Decimal
  /** 0 as long as nothing is filled. */
  average: Decimal
  fee: Figure | undefined
}

const common = (order: Order): Common => (isContract(order) ? ofContract(order) : ofSpot(order))

const ofContract = (order: ContractOrder): Common => ({
  volume: amountOrZero(order.volume),
  filled: amountOrZero(order.tradedVolume),
  share: amountOrZero(order.shareNumber),
  price: amountOrZero(order.entrustPrice),
  average: amountOrZero(order.tradedPrice),
  fee: order.entrustType === 'OPEN' ? order.openFee : order.closeFee,
})

const ofSpot = (order: SpotOrder): Common => ({
  volume: amountOrZero(order.amount),
  filled: amountOrZero(order.tradedAmount),
  share: amountOrZero(1),
  price: amountOrZero(order.price),
  average: amountOrZero(order.detail?.length ? order.avgPrice : 0),
  fee: order.fee,
})

const isMarketBuy = (order: Order) => order.type === 'MARKET_PRICE' && order.direction === 'BUY'

/** Contracts, coins or USDT, whichever the order was counted in. */
const counted = (order: Order, volume: Decimal): Decimal | undefined =>
  isContract(order) ? countedIn(order, volume.toString()) : volume

/** The coin or the unit in which its fills are counted. */
export const fillUnit = (order: Order, t: TextOf): string =>
  isContract(order) ? { 1: t('cont'), 2: order.coinSymbol, 3: 'USDT' }[order.unitType] : order.coinSymbol

/** What is cancelled, refused or still waits as a whole costs nothing. */
const isCharged = (order: Order) => isFilled(order) || order.status === 'SOME' || order.status === 'PARTLY'

export function factsOf(order: Order, { priceScale, coinScale }: Scales, t: TextOf): Fact[] {
  const { volume, filled, share, price, average, fee } = common(order)
  const { coinSymbol, baseSymbol, type } = order
  const onSpot = !isContract(order)
  const cents = sumScale(priceScale)
  const worth = (value: Decimal) => `${figure(value, cents)} ${baseSymbol}`

  const [unit, scale] = onSpot && isMarketBuy(order) ? [baseSymbol, cents] : [fillUnit(order, t), coinScale]
  const amount = (of: Decimal, decimals = coinScale) => {
    const value = counted(order, of)
    return value ? figure(value, onSpot ? decimals : 20) : '-'
  }

  const value =
    onSpot && isMarketBuy(order) ? average.greaterThan(0) && volume : price.times(volume).times(share)
  const kinds = { MARKET_PRICE: t('shijia'), LIMIT_PRICE: t('xianjiajiaoy'), SPOT_LIMIT: t('zhiyingzhisun') }

  const charged = onSpot && order.direction === 'BUY' ? coinSymbol : baseSymbol
  const feeScale = onSpot && order.direction === 'SELL' ? 4 : 8

  const facts: (Fact | false)[] = [
    { name: t('jiaoyizhuabgtai'), value: statusText(order), isFilled: isFilled(order) },
    { name: t('entrustType'), value: kinds[type] ?? '-' },
    { name: t('weituoshuliang'), value: `${amount(volume, scale)} ${unit}` },
    Number(order.triggerPrice) > 0 && {
      name: t('chufajiage'),
      value: `${t('newP')} ${figure(amountOrZero(order.triggerPrice), 20)}`,
    },
    {
      name: t('weituojiage'),
      value: isAtMarket(order)
        ? t('shijia')
        : price.greaterThan(0)
          ? `${figure(price, priceScale)}${onSpot ? ` ${baseSymbol}` : ''}`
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
      value: isCharged(order) && Number(fee) ? `${figure(amountOrZero(fee), feeScale)} ${charged}` : '-',
    },
    Number(order.deductionFee) > 0 && {
      name: t('couponFee'),
      value: `${figure(amountOrZero(order.deductionFee), feeScale)} ${charged}`,
    },
    { name: t('weituoshijian'), value: formatTime(timeOf(order), 'yyyy/MM/dd hh:mm:ss', '-') },
  ]
  return facts.filter((fact) => fact !== false)
}

/** Where what the order buys is closed by itself. */
const targetsOf = ({ takeProfitPrice, stopLossPrice }: Order, t: TextOf): Fact[] =>
  (
    [
      [takeProfitPrice, 'limitProfitPrice', 'limitProfitEntrustPrice'],
      [stopLossPrice, 'limitLossPrice', 'limitLossEntrustPrice'],
    ] as const
  )
    .filter(([price]) => Number(price) > 0)
    .flatMap(([price, trigger, closing]) => [
      { name: t(trigger), value: `${t('limitMark')} ${figure(amountOrZero(price), 20)}` },
      { name: t(closing), value: t('shijia') },
    ])

/** The trades that filled it. Contracts tell of all of them together. */
export function fillsOf(order: Order): Fill[] {
  if (!isContract(order)) return order.detail ?? []
  const { filled, average } = common(order)
  const amount = counted(order, filled)?.toFixed()
  if (!amount || !filled.greaterThan(0)) return []
  return [{ price: average.toFixed(), amount, time: order.completedTime }]
}
