/*
 * Turns an order into the named rows and the fills that its screen shows. Spot and contract orders
 * name their fields differently, so `readOrderFields` first brings both into one shape with
 * decimals, and the sums are made from that. Amounts then pass through `toOrderUnit`, which
 * converts contracts into the unit the member chose, while totals are price × volume × contract
 * size for both markets. What isn't known yet shows as a dash.
 */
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
import { orderAmountInUnit, unitName } from '@common/orders/units'
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'
import type { Translate } from '@common/texts/web'

/** The pair's decimals of prices and amounts. */
export interface Scales {
  priceScale: number
  coinScale: number
}

/**
 * `isFilled` is set only on the row with the status.
 */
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

interface OrderFields {
  /** Number of contracts, or coins on the spot market. */
  volume: Decimal
  /**
   * In the same unit as `volume`, before any conversion for display.
   */
  filled: Decimal
  /** Coins per contract; 1 on the spot market. */
  contractSize: Decimal
  price: Decimal
  /** 0 while nothing is filled. */
  average: Decimal
  fee: DecimalValue | undefined
}

const readOrderFields = (order: Order): OrderFields =>
  isContract(order) ? readContractFields(order) : readSpotFields(order)

/**
 * An order has one fee here: that for opening if it opens a position, otherwise that for closing.
 */
const readContractFields = (order: ContractOrder): OrderFields => ({
  volume: toDecimalOrZero(order.volume),
  filled: toDecimalOrZero(order.tradedVolume),
  contractSize: toDecimalOrZero(order.shareNumber),
  price: toDecimalOrZero(order.entrustPrice),
  average: toDecimalOrZero(order.tradedPrice),
  fee: order.entrustType === 'OPEN' ? order.openFee : order.closeFee,
})

/**
 * The average counts only if there are fills in `detail`. Otherwise it is 0, which turns the
 * average price and the completed total into dashes. A contract size of 1 lets the same formulas
 * serve both markets.
 */
const readSpotFields = (order: SpotOrder): OrderFields => ({
  volume: toDecimalOrZero(order.amount),
  filled: toDecimalOrZero(order.tradedAmount),
  contractSize: toDecimalOrZero(1),
  price: toDecimalOrZero(order.price),
  average: toDecimalOrZero(order.detail?.length ? order.avgPrice : 0),
  fee: order.fee,
})

/**
 * Tells nothing about the market, so callers check for a spot order as well: only there is the
 * amount of such an order money instead of coins.
 */
const isMarketBuy = (order: Order) => order.type === 'MARKET_PRICE' && order.direction === 'BUY'

/**
 * Undefined when a contract order's amount can't be converted.
 */
const toOrderUnit = (order: Order, volume: Decimal): Decimal | undefined =>
  isContract(order) ? orderAmountInUnit(order, volume.toString()) : volume

export const fillUnit = (order: Order, t: Translate): string =>
  isContract(order) ? unitName(order.unitType, order.coinSymbol, t('cont')) : order.coinSymbol

/** Orders without fills have no fee. */
const isCharged = (order: Order) => isFilled(order) || order.status === 'SOME' || order.status === 'PARTLY'

/**
 * Rows that don't apply are `false` until the end, where they are dropped; the others keep this
 * order. `scales` is separate from the order so that the caller can pass those of the pair.
 */
export function factsOf(order: Order, { priceScale, coinScale }: Scales, t: Translate): Fact[] {
  const { volume, filled, contractSize, price, average, fee } = readOrderFields(order)
  const { coinSymbol, baseSymbol, type } = order
  const isSpot = !isContract(order)
  const totalDecimals = totalScale(priceScale)
  const formatTotal = (value: Decimal) => `${formatDecimal(value, totalDecimals)} ${baseSymbol}`

  // A spot purchase at the market says how much money to spend, so its quantity takes the currency
  // and decimals of a total: 100.129 becomes 100.12 USDT. This holds for the ordered quantity
  // only; the filled one is in coins.
  const [unit, scale] =
    isSpot && isMarketBuy(order) ? [baseSymbol, totalDecimals] : [fillUnit(order, t), coinScale]
  const amount = (volume: Decimal, decimals = coinScale) => {
    const value = toOrderUnit(order, volume)
    // Zero still shows as 0, since a decimal is an object and so truthy. Contract amounts get up
    // to 20 decimals because their unit may be contracts, coins or money, which the coin's scale
    // wouldn't fit.
    return value ? formatDecimal(value, isSpot ? decimals : 20) : '-'
  }

  // For a spot purchase at the market the volume is the total already, shown once something is
  // filled. Otherwise 60,000 × 20 contracts × 0.001 gives 1,200; a price of 0 gives 0 and later a
  // dash.
  const value =
    isSpot && isMarketBuy(order) ? average.greaterThan(0) && volume : price.times(volume).times(contractSize)
  const kinds = { MARKET_PRICE: t('shijia'), LIMIT_PRICE: t('xianjiajiaoy'), SPOT_LIMIT: t('zhiyingzhisun') }

  // The fee of a spot purchase is in the coin that was bought, any other in the base currency.
  const feeCoin = isSpot && order.direction === 'BUY' ? coinSymbol : baseSymbol
  // A fee of 0.00012345 shows as 0.0001 on a spot sale and in full elsewhere.
  const feeScale = isSpot && order.direction === 'SELL' ? 4 : 8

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
          ? `${formatDecimal(price, priceScale)}${isSpot ? ` ${baseSymbol}` : ''}`
          : '-',
    },
    {
      name: t('yichengjiaoshul'),
      value: `${amount(filled)} ${fillUnit(order, t)}`,
    },
    { name: t('chengjiaozhuanjia'), value: average.greaterThan(0) ? formatTotal(average) : '-' },
    { name: t('entrustAmount'), value: value && value.greaterThan(0) ? formatTotal(value) : '-' },
    {
      name: t('amountCompleted'),
      value: average.greaterThan(0) ? formatTotal(average.times(filled).times(contractSize)) : '-',
    },
    ...tpSlFacts(order, t),
    {
      name: t('shouxf'),
      value:
        isCharged(order) && Number(fee) ? `${formatDecimal(toDecimalOrZero(fee), feeScale)} ${feeCoin}` : '-',
    },
    Number(order.deductionFee) > 0 && {
      name: t('couponFee'),
      value: `${formatDecimal(toDecimalOrZero(order.deductionFee), feeScale)} ${feeCoin}`,
    },
    { name: t('weituoshijian'), value: formatTime(orderTimeOf(order), 'yyyy/MM/dd hh:mm:ss', '-') },
  ]
  return facts.filter((fact) => fact !== false)
}

/**
 * Each price that is set gives two rows, the trigger and the closing price, which is the market's.
 * Missing prices and 0 both fail the comparison and give none.
 */
const tpSlFacts = ({ takeProfitPrice, stopLossPrice }: Order, t: Translate): Fact[] =>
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
  // Spot orders bring their own list, which is passed on as it is, not copied.
  if (!isContract(order)) return order.detail ?? []
  const { filled, average } = readOrderFields(order)
  const amount = toOrderUnit(order, filled)?.toFixed()
  // The amount is a string, and "0" is truthy, so an order without fills needs the second check.
  if (!amount || !filled.greaterThan(0)) return []
  return [{ price: average.toFixed(), amount, time: order.completedTime }]
}
