/*
 * Turns spot and contract orders into the tags, the name and value rows and the height of their
 * cards. Each entry point splits by isContract first, because the two kinds have different fields.
 * The type then decides which rows appear, and types unknown here still give a usable card. The
 * height repeats the condition for the target rows, so the two must change together.
 */
import { formatDecimal, formatSmallDecimal } from '@common/numbers'
import { isMarketOrder, isContract, type Order, formatShortAmount, totalScale } from '@common/orders/order'
import { orderAmountInUnit, unitName } from '@common/orders/units'
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'
import type { ShellTexts } from '@common/texts'
import { heightFor } from '@common/views/zoomedIn'
import type { NamedValue } from '../cards/ValueGrid.vue'
import type { Tag } from '../cards/TagRow.vue'
import { formatOptionalPrice } from '../formatting'

/** TP/SL orders have no details page. */
export const isTpSlOrder = (order: Order): order is ContractOrder =>
  isContract(order) && order.type === 'SPOT_LIMIT' && order.entrustType === 'CLOSE'

export function tagsOf(order: Order, t: ShellTexts): Tag[] {
  const { direction } = order
  if (!isContract(order))
    return [{ text: direction === 'BUY' ? t.buy : t.sell, side: direction }, ...typeTags(order, t)]
  const opens = order.entrustType === 'OPEN'
  // The direction is that of the trade, not of the position: a BUY that closes ends a short.
  const action = {
    BUY: opens ? t.mairukaiduo : t.closeShort,
    SELL: opens ? t.maichukaikong : t.closeLong,
  }[direction]
  return [
    { text: action, side: direction },
    ...typeTags(order, t),
    ...(order.adlType ? [{ text: 'ADL' }] : []),
    ...(order.trialFeeFlag ? [{ text: t.couponSwapTrial }] : []),
  ]
}

/** Empty for kinds that a newer exchange has added. */
function typeTags(order: Order, t: ShellTexts): Tag[] {
  const { type, direction } = order
  // Direction 3 falls through to the general trigger tag. The side set here marks profit as BUY
  // and loss as SELL, whatever the order's own direction is.
  if (isTpSlOrder(order) && order.profitLossDirection !== 3) {
    const isProfit = order.profitLossDirection === 1
    return [isProfit ? { text: t.takeProfit, side: 'BUY' } : { text: t.stopLoss, side: 'SELL' }]
  }
  // An unlisted type finds no text and so gets no tag, rather than an empty one.
  const text = { LIMIT_PRICE: t.xianjia, MARKET_PRICE: t.shijiaOrder, SPOT_LIMIT: t.triggerOrder }[type]
  return text ? [{ text, side: direction }] : []
}

export const orderValues = (order: Order, t: ShellTexts): NamedValue[] =>
  isContract(order) ? contractOrderValues(order, t) : spotOrderValues(order, t)

function contractOrderValues(order: ContractOrder, t: ShellTexts): NamedValue[] {
  const { type, unitType, priceScale, entrustType, triggerPrice, entrustPrice } = order
  const unit = unitName(unitType, order.coinSymbol, t.cont)
  // Volumes are counted in contracts and converted to the order's unit, which the row's name
  // shows.
  const amount = {
    code: 'amount',
    name: `${t.weituoshuliang} (${unit})`,
    value: amountOf(order, order.volume),
  }
  // A trigger with an entrust price of 0 counts as a market order here as well, as the tests show.
  const price = {
    code: 'price',
    name: t.weituojiage,
    value: isMarketOrder(order) ? t.shijiaOrder : formatOptionalPrice(entrustPrice, priceScale),
  }
  // Triggers show the price they wait for in place of the filled amount, and no target rows.
  if (type === 'SPOT_LIMIT') {
    const source = entrustType === 'CLOSE' ? t.limitMark : t.newP
    const trigger = `${source} ${formatDecimal(triggerPrice, priceScale)}`
    return [amount, { code: 'trigger', name: t.triggerPrice, value: trigger }, price]
  }
  return [
    amount,
    {
      code: 'filled',
      name: `${t.chengjiaoshuliang} (${unit})`,
      value: amountOf(order, order.tradedVolume || 0),
    },
    price,
    ...tpSlValues(order, t),
  ]
}

/**
 * Missing and malformed prices become 0 or NaN, neither of which is above 0, so they count as not
 * set.
 */
const hasPrice = (price: DecimalValue | undefined) => Number(price) > 0

/**
 * Triggers are excluded because contractOrderValues returns before adding their target rows;
 * otherwise the card would reserve an empty line.
 */
const hasTpSl = (order: Order): boolean =>
  isContract(order) &&
  order.type !== 'SPOT_LIMIT' &&
  (hasPrice(order.takeProfitPrice) || hasPrice(order.stopLossPrice))

/** In pixels. TP/SL prices take another line. */
export const orderHeight = (order: Order): number =>
  hasTpSl(order) ? heightFor(161, 205) : heightFor(117, 161)

/**
 * Keeps just the targets that are set: a take profit of 30 with a stop loss of 0 gives one row.
 */
const tpSlValues = (
  { takeProfitPrice, stopLossPrice, priceScale }: ContractOrder,
  t: ShellTexts,
): NamedValue[] =>
  [
    { code: 'takeProfit', name: t.limitProfitPrice, price: takeProfitPrice },
    { code: 'stopLoss', name: t.limitLossPrice, price: stopLossPrice },
  ]
    .filter(({ price }) => hasPrice(price))
    .map(({ code, name, price }) => ({
      code,
      name,
      value: `${t.limitMark} ${formatDecimal(price, priceScale)}`,
    }))

/**
 * With unit 2, 20 contracts of 0.01 become 0.2. The 20 decimals hardly limit anything, so the
 * shortening to 11.11, for example, is left to orderAmountInUnit.
 */
const amountOf = (order: ContractOrder, contracts: DecimalValue) =>
  formatDecimal(orderAmountInUnit(order, contracts)?.toString(), 20)

/**
 * The filled amount is in the coin even for a market purchase, whose ordered amount is in the base
 * currency. The two rows can therefore have different units and scales.
 */
function spotOrderValues(order: SpotOrder, t: ShellTexts): NamedValue[] {
  const { type, direction, coinSymbol, baseSymbol, priceScale, coinScale, amount, tradedAmount, price } =
    order
  const isMarket = type === 'MARKET_PRICE'
  // The amount of a market purchase is the value to spend.
  const [unit, scale] =
    isMarket && direction === 'BUY' ? [baseSymbol, totalScale(priceScale)] : [coinSymbol, coinScale]
  // For a type other than a market order, a price of 0 or none at all is shown as dashes.
  return [
    { code: 'amount', name: `${t.weituoshuliang} (${unit})`, value: formatShortAmount(amount, scale) },
    {
      code: 'filled',
      name: `${t.chengjiaoshuliang} (${coinSymbol})`,
      value: formatShortAmount(tradedAmount, coinScale),
    },
    {
      code: 'price',
      name: `${t.weituojiage} (${baseSymbol})`,
      value: isMarket ? t.shijiaOrder : Number(price) > 0 ? formatSmallDecimal(price, priceScale) : '--',
    },
  ]
}
