/*
 * Turns positions, orders, closed positions and balances into the records that clients receive.
 * Nothing here changes the market; figures are read or worked out anew at each call. Calculations
 * stay in `Decimal` until `toWireAmount` converts the result, and prices that may come from a
 * division are first cut to 15 digits. `positionFields` works out one side of a pair, and
 * `positionPairRecord` puts the long side into the buy fields and the short side into the sell
 * fields. Share cards and closed positions use the same `percent`, so their rates are rounded
 * alike.
 */
import type {
  AmountUnit,
  ContractOrder,
  PositionHistory,
  PositionWallet,
  ShareCard,
} from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'
import { Decimal } from 'decimal.js'
import { zero, toWireAmount } from '../../money/amounts'
import type { Accounts } from './account'
import { closingPrice } from './closedPositions'
import type { ClosedPosition } from './closedPositions'
import { initialMargin, maintenanceRate } from './margin'
import type { ContractMarket } from './contractMarket'
import { isBuy, orderType } from './orders'
import type { Order } from './orders'
import type { Contract, PositionPair, Position } from './positions'

/**
 * Contracts are counted in whole numbers and become coins by the contract size: 25 contracts of
 * 0.01 are 0.25 coins.
 */
const coinAmount = ({ size }: Contract, contracts: number): DecimalValue =>
  toWireAmount(size.times(contracts))

/** JSON numbers are exact up to 15 digits. */
const toNumberPrecision = (value: Decimal): Decimal => value.toSignificantDigits(15, Decimal.ROUND_HALF_UP)
/**
 * An average such as 200 / 3 has endless decimals and becomes 66.6666666666667.
 */
const priceRecord = (value: Decimal): DecimalValue => toWireAmount(toNumberPrecision(value))

/** Shared pictures show this price as it is. */
const sharedPrice = (value: Decimal, { priceScale }: Contract): DecimalValue =>
  toWireAmount(toNumberPrecision(value).toDecimalPlaces(priceScale, Decimal.ROUND_DOWN))

const marginMode = (isCross: boolean) => (isCross ? 'CROSSED' : 'FIXED')

/** The indicator for auto-deleveraging, which starts with the highest gains. */
function deleveragingLevel(gained: Decimal, margin: Decimal): number {
  // Without margin there is no rate to divide by, and the indicator stays off.
  if (margin.isZero()) return 0
  const rate = gained.div(margin).toNumber()
  // One plus the number of limits exceeded: a loss gives 1, a gain of 30% of the margin gives 3,
  // and more than 100% gives 5. A rate exactly at a limit doesn't exceed it, so 10% gives 2.
  return 1 + [0, 0.1, 0.5, 1].filter((limit) => rate > limit).length
}

/**
 * Both sides share leverage and margin mode, which is why the leverage appears twice. `unit` is
 * only passed on: contracts and coin amounts are both included, whichever unit is chosen. The
 * balance is the member's spendable money, not a share set aside for this pair.
 */
export function positionPairRecord(
  positionPair: PositionPair,
  unit: AmountUnit,
  accounts: Accounts,
): PositionWallet {
  const { contract, leverage, isCross, member, isTrial } = positionPair
  const { coinSymbol, baseSymbol, coinScale, baseCoinScale, priceScale, maintenanceMarginRate } = contract
  const long = positionFields(positionPair.long, accounts)
  const short = positionFields(positionPair.short, accounts)
  return {
    id: positionPair.id,
    symbol: contract.symbol,
    contractId: contract.id,
    usdtPattern: marginMode(isCross),
    unitType: unit,
    usdtShareNumber: contract.shareNumber,
    currentPrice: toWireAmount(accounts.mark(positionPair.long)),
    usdtBalance: toWireAmount(accounts.spendable(member)),
    usdtBuyPosition: long.closable,
    usdtSellPosition: short.closable,
    usdtFrozenBuyPosition: long.frozen,
    usdtFrozenSellPosition: short.frozen,
    usdtBuyAmount: coinAmount(contract, long.closable),
    usdtSellAmount: coinAmount(contract, short.closable),
    usdtFrozenBuyAmount: coinAmount(contract, long.frozen),
    usdtFrozenSellAmount: coinAmount(contract, short.frozen),
    usdtBuyPrice: long.openPrice,
    usdtSellPrice: short.openPrice,
    usdtBuyProfitAndLoss: long.profit,
    usdtSellProfitAndLoss: short.profit,
    usdtBuyPrincipalAmount: long.margin,
    usdtSellPrincipalAmount: short.margin,
    initUsdtBuyPrincipalAmount: long.initialMargin,
    initUsdtSellPrincipalAmount: short.initialMargin,
    usdtBuyLeverage: leverage,
    usdtSellLeverage: leverage,
    usdtBuyTrialPosition: isTrial ? long.contracts : 0,
    usdtSellTrialPosition: isTrial ? short.contracts : 0,
    buyForcePrice: long.liquidationPrice,
    sellForcePrice: short.liquidationPrice,
    lastOpenBuyTime: long.addedAt,
    lastOpenSellTime: short.addedAt,
    buyIndicatorLight: long.deleveraging,
    sellIndicatorLight: short.deleveraging,
    contractCoin: {
      coinSymbol,
      baseSymbol,
      coinScale,
      baseCoinScale,
      priceScale,
      maintenanceMarginRate,
      buyMaintenanceMarginRate: maintenanceRate(contract.tiers, long.contracts),
      sellMaintenanceMarginRate: maintenanceRate(contract.tiers, short.contracts),
    },
  }
}

/**
 * Contracts in closing orders can't be closed a second time: of 10 contracts with 4 in such
 * orders, 6 are closable and 4 frozen. An empty position reports 0 as liquidation price and
 * indicator, and so does an open one as liquidation price if `accounts` finds none.
 */
function positionFields(position: Position, accounts: Accounts) {
  const { contracts, inClosingOrders, openPrice, addedAt } = position
  const margin = accounts.margin(position)
  const profit = accounts.profit(position, accounts.mark(position))
  return {
    contracts,
    closable: contracts - inClosingOrders,
    frozen: inClosingOrders,
    openPrice: priceRecord(openPrice),
    profit: toWireAmount(profit),
    margin: toWireAmount(margin),
    initialMargin: toWireAmount(initialMargin(position)),
    liquidationPrice: contracts ? priceRecord(accounts.liquidationPrice(position) ?? zero) : 0,
    addedAt,
    deleveraging: contracts ? deleveragingLevel(profit, margin) : 0,
  }
}

/**
 * Missing prices are sent as 0. `tradedPrice` is the average over the filled part: a value of 600
 * for 3 contracts with a share number of 0.01 gives 600 / 3 / 0.01 = 20,000. With nothing filled
 * it is 0, which also avoids dividing by zero. `profitLossDirection` is 1 for take profit, 2 for
 * stop loss, 3 for other triggers, and undefined for orders without one. The fee is reported as
 * either opening or closing fee, with 0 in the other field.
 */
export function orderRecord(order: Order): ContractOrder {
  const { position, tpSlKind, trigger } = order
  const { contract, isTrial } = position.positionPair
  const { symbol, coinSymbol, baseSymbol, priceScale, coinScale, shareNumber } = contract
  const fee = toWireAmount(order.fee)
  return {
    id: order.id,
    entrustNum: order.number,
    symbol,
    coinSymbol,
    baseSymbol,
    priceScale,
    coinScale,
    direction: isBuy(order) ? 'BUY' : 'SELL',
    entrustType: order.isOpening ? 'OPEN' : 'CLOSE',
    type: orderType(order),
    status: order.status,
    leverage: order.leverage ?? position.positionPair.leverage,
    unitType: order.unit,
    volume: order.contracts,
    tradedVolume: order.filled,
    amount: coinAmount(contract, order.contracts),
    shareNumber,
    entrustPrice: order.price ? toWireAmount(order.price) : 0,
    tradedPrice: order.filled ? priceRecord(order.value.div(order.filled).div(shareNumber)) : 0,
    triggerPrice: trigger ? toWireAmount(trigger.price) : 0,
    takeProfitPrice: toWireAmount(order.takeProfit ?? zero),
    stopLossPrice: toWireAmount(order.stopLoss ?? zero),
    profitLossDirection: trigger ? (tpSlKind === 'profit' ? 1 : tpSlKind === 'loss' ? 2 : 3) : undefined,
    isTrigger: 0,
    trialFeeFlag: isTrial,
    adlType: 0,
    openFee: order.isOpening ? fee : 0,
    closeFee: order.isOpening ? 0 : fee,
    deductionFee: toWireAmount(order.feeByCoupon),
    createTime: order.createdAt,
    completedTime: order.completedAt,
  }
}

/**
 * Leverage and margin mode come from the closed position, because those of the pair can be changed
 * afterwards. The direction is that of the position, not of the order that closed it: a closed
 * long position is a BUY. Without a bankruptcy price, `collapsePrice` is left empty.
 */
export function closedPositionRecord(closedPosition: ClosedPosition, unit: AmountUnit): PositionHistory {
  const { position, profit, margin, kind } = closedPosition
  const { contract, isTrial } = position.positionPair
  const { symbol, coinSymbol, baseSymbol, priceScale, baseCoinScale } = contract
  return {
    id: closedPosition.id,
    symbol,
    coinSymbol,
    baseSymbol,
    priceScale,
    baseCoinScale,
    direction: position.isLong ? 'BUY' : 'SELL',
    leverage: closedPosition.leverage,
    pattern: marginMode(closedPosition.isCross),
    trialFeeFlag: isTrial,
    unitType: unit,
    holdPosition: closedPosition.held,
    holdAmount: coinAmount(contract, closedPosition.held),
    closePosition: closedPosition.closed,
    closeAmount: coinAmount(contract, closedPosition.closed),
    openAveragePrice: priceRecord(closedPosition.openPrice),
    closeAveragePrice: priceRecord(closingPrice(closedPosition)),
    profitAndLoss: toWireAmount(profit),
    profitRate: percent(profit, margin),
    closeType: kind,
    adlType: 0,
    collapsePrice: closedPosition.bankruptcyPrice && priceRecord(closedPosition.bankruptcyPrice),
    openTime: closedPosition.openedAt,
    closeTime: closedPosition.closedAt,
  }
}

/**
 * Rounded towards zero, so neither gains nor losses are overstated: 2 / 3 gives 66.6666 and -2 / 3
 * gives -66.6666. Without margin the rate is 0.
 */
const percent = (profit: Decimal, margin: Decimal): DecimalValue =>
  margin.isZero() ? 0 : toWireAmount(profit.div(margin).times(100).toDecimalPlaces(4, Decimal.ROUND_DOWN))

/**
 * For an open position, so profit and price follow the mark price at the time of the call.
 */
export function createShareCard(position: Position, accounts: Accounts, promotionCode: string): ShareCard {
  const { positionPair, isLong, openPrice } = position
  const mark = accounts.mark(position)
  const profit = accounts.profit(position, mark)
  return {
    symbol: positionPair.contract.symbol,
    direction: isLong ? 'BUY' : 'SELL',
    leverage: positionPair.leverage,
    profitRate: percent(profit, accounts.margin(position)),
    profit: toWireAmount(profit),
    openPrice: sharedPrice(openPrice, positionPair.contract),
    price: sharedPrice(mark, positionPair.contract),
    promotionCode,
  }
}

/**
 * Uses the profit, margin and leverage stored with the closed position, and its closing price in
 * place of the mark price. `close` is set only here.
 */
export function closedShareCard(closedPosition: ClosedPosition, promotionCode: string): ShareCard {
  const { position, leverage, profit, margin, openPrice } = closedPosition
  return {
    symbol: position.positionPair.contract.symbol,
    direction: position.isLong ? 'BUY' : 'SELL',
    leverage,
    close: 'IS_TRUE',
    profitRate: percent(profit, margin),
    profit: toWireAmount(profit),
    openPrice: sharedPrice(openPrice, position.positionPair.contract),
    price: sharedPrice(closingPrice(closedPosition), position.positionPair.contract),
    promotionCode,
  }
}

/** Trial positions don't count. */
export function accountRecord(
  { accounts, ledger }: ContractMarket,
  member: number,
  picture: string,
): SwapWallet {
  // Starts from zero, so a member without positions gets zeros.
  const sum = (positions: Position[], amountOf: (position: Position) => Decimal) =>
    positions.reduce((total, position) => total.plus(amountOf(position)), zero)
  const gain = (position: Position) => accounts.profit(position, accounts.mark(position))

  const held = accounts.openPositions(member)
  const normal = held.filter(({ positionPair }) => !positionPair.isTrial)
  const trial = held.filter(({ positionPair }) => positionPair.isTrial)
  const crossed = accounts.crossPositions(member)
  const free = accounts.freeMoney(member)
  const margins = sum(normal, accounts.margin)
  // Money tied up in positions and in open orders. The margin of trial positions is left out and
  // reported separately as `trialFeePosition`.
  const used = margins.plus(ledger.total(member, 'orderMargin', 'USDT'))
  // Without trial positions, unlike the total in the record. Equity builds on this one: 700 free,
  // 200 margin, 100 order margin and a loss of 50 make 950.
  const profit = sum(normal, gain)
  const spendable = toWireAmount(accounts.spendable(member))
  return {
    balance: spendable,
    usdtBalance: spendable,
    realBalance: toWireAmount(free),
    frozenBalance: toWireAmount(used),
    principalBalance: toWireAmount(margins),
    // Includes trial positions, as the sum must match the position list.
    totalProfitAndLoss: toWireAmount(sum(held, gain)),
    crossPrincipalBalance: toWireAmount(sum(crossed, accounts.margin)),
    crossProfitAndLoss: toWireAmount(sum(crossed, gain)),
    equity: toWireAmount(free.plus(used).plus(profit)),
    generalLedgerBonus: 0,
    trialFeePosition: toWireAmount(sum(trial, accounts.margin)),
    coinUnit: 'USDT',
    imgUrl: picture,
  }
}
