import type {
  AmountUnit,
  ContractOrder,
  PositionHistory,
  PositionWallet,
  ShareCard,
} from '@common/records/orders'
import type { Figure, SwapWallet } from '@common/records/wallets'
import { Decimal } from 'decimal.js'
import { nothing, onWire } from '../../money/amounts'
import type { Accounts } from './account'
import { priceOf } from './closings'
import type { Closing } from './closings'
import { inMoney, maintenanceRate, valueOf } from './margin'
import type { Floor } from './floor'
import { buys, typeOf } from './orders'
import type { Order } from './orders'
import { sides } from './positions'
import type { Contract, Holding, Position } from './positions'

const coins = ({ share }: Contract, contracts: number): Figure => onWire(share.times(contracts))

/** Prices that follow from a division are as exact as a number can be. */
const inNumber = (value: Decimal): Decimal => value.toSignificantDigits(15, Decimal.ROUND_HALF_UP)
const price = (value: Decimal): Figure => onWire(inNumber(value))

/** On a picture it is shown as it comes. */
const shownPrice = (value: Decimal, { priceScale }: Contract): Figure =>
  onWire(inNumber(value).toDecimalPlaces(priceScale, Decimal.ROUND_DOWN))

const mode = (crossed: boolean) => (crossed ? 'CROSSED' : 'FIXED')

/** How soon a position would be reduced for others: those that have gained the most go first. */
function deleveraging(gained: Decimal, margin: Decimal): number {
  if (margin.isZero()) return 0
  const rate = gained.div(margin).toNumber()
  return 1 + [0, 0.1, 0.5, 1].filter((limit) => rate > limit).length
}

export function holdingRecord(holding: Holding, unit: AmountUnit, accounts: Accounts): PositionWallet {
  const { contract, leverage, crossed, member, model } = holding
  const { coinSymbol, baseSymbol, coinScale, baseCoinScale, priceScale, maintenanceMarginRate } = contract
  const [long, short] = sides(holding).map((position) => sideOf(position, accounts)) as [Side, Side]
  return {
    id: holding.id,
    symbol: contract.symbol,
    contractId: contract.id,
    usdtPattern: mode(crossed),
    unitType: unit,
    usdtShareNumber: contract.shareNumber,
    currentPrice: onWire(accounts.mark(holding.long)),
    usdtBalance: onWire(accounts.spendable(member)),
    usdtBuyPosition: long.closable,
    usdtSellPosition: short.closable,
    usdtFrozenBuyPosition: long.frozen,
    usdtFrozenSellPosition: short.frozen,
    usdtBuyAmount: coins(contract, long.closable),
    usdtSellAmount: coins(contract, short.closable),
    usdtFrozenBuyAmount: coins(contract, long.frozen),
    usdtFrozenSellAmount: coins(contract, short.frozen),
    usdtBuyPrice: long.openPrice,
    usdtSellPrice: short.openPrice,
    usdtBuyProfitAndLoss: long.profit,
    usdtSellProfitAndLoss: short.profit,
    usdtBuyPrincipalAmount: long.margin,
    usdtSellPrincipalAmount: short.margin,
    initUsdtBuyPrincipalAmount: long.firstMargin,
    initUsdtSellPrincipalAmount: short.firstMargin,
    usdtBuyLeverage: leverage,
    usdtSellLeverage: leverage,
    usdtBuyTrialPosition: model === 2 ? long.contracts : 0,
    usdtSellTrialPosition: model === 2 ? short.contracts : 0,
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

type Side = ReturnType<typeof sideOf>

function sideOf(position: Position, accounts: Accounts) {
  const { contracts, frozen, openPrice, holding, addedAt } = position
  const margin = accounts.margin(position)
  const profit = accounts.profit(position, accounts.mark(position))
  return {
    contracts,
    closable: contracts - frozen,
    frozen,
    openPrice: price(openPrice),
    profit: onWire(profit),
    margin: onWire(margin),
    firstMargin: onWire(inMoney(valueOf(contracts, openPrice, holding.contract).div(holding.leverage))),
    liquidationPrice: contracts ? price(accounts.liquidationPrice(position) ?? nothing) : 0,
    addedAt,
    deleveraging: contracts ? deleveraging(profit, margin) : 0,
  }
}

export function orderRecord(order: Order): ContractOrder {
  const { position, protects, trigger } = order
  const { contract, model } = position.holding
  const { symbol, coinSymbol, baseSymbol, priceScale, coinScale, shareNumber } = contract
  const fee = onWire(order.fee)
  return {
    id: order.id,
    entrustNum: order.number,
    symbol,
    coinSymbol,
    baseSymbol,
    priceScale,
    coinScale,
    direction: buys(order) ? 'BUY' : 'SELL',
    entrustType: order.opens ? 'OPEN' : 'CLOSE',
    type: typeOf(order),
    status: order.status,
    leverage: order.leverage ?? position.holding.leverage,
    unitType: order.unit,
    volume: order.contracts,
    tradedVolume: order.filled,
    amount: coins(contract, order.contracts),
    shareNumber,
    entrustPrice: order.price ? onWire(order.price) : 0,
    tradedPrice: order.filled ? price(order.value.div(order.filled).div(shareNumber)) : 0,
    triggerPrice: trigger ? onWire(trigger.price) : 0,
    takeProfitPrice: onWire(order.takeProfit ?? nothing),
    stopLossPrice: onWire(order.stopLoss ?? nothing),
    profitLossDirection: trigger ? (protects === 'profit' ? 1 : protects === 'loss' ? 2 : 3) : undefined,
    isTrigger: 0,
    trialFeeFlag: model === 2,
    adlType: 0,
    openFee: order.opens ? fee : 0,
    closeFee: order.opens ? 0 : fee,
    deductionFee: onWire(order.feeByCoupon),
    createTime: order.createdAt,
    completedTime: order.completedAt,
  }
}

export function closingRecord(closing: Closing, unit: AmountUnit): PositionHistory {
  const { position, profit, margin, kind } = closing
  const { contract, model } = position.holding
  const { symbol, coinSymbol, baseSymbol, priceScale, baseCoinScale } = contract
  return {
    id: closing.id,
    symbol,
    coinSymbol,
    baseSymbol,
    priceScale,
    baseCoinScale,
    direction: position.long ? 'BUY' : 'SELL',
    leverage: closing.leverage,
    pattern: mode(closing.crossed),
    trialFeeFlag: model === 2,
    unitType: unit,
    holdPosition: closing.held,
    holdAmount: coins(contract, closing.held),
    closePosition: closing.closed,
    closeAmount: coins(contract, closing.closed),
    openAveragePrice: price(closing.openPrice),
    closeAveragePrice: price(priceOf(closing)),
    profitAndLoss: onWire(profit),
    profitRate: percent(profit, margin),
    closeType: kind,
    adlType: 0,
    collapsePrice: closing.bankruptcyPrice && price(closing.bankruptcyPrice),
    openTime: closing.openedAt,
    closeTime: closing.closedAt,
  }
}

const percent = (profit: Decimal, margin: Decimal): Figure =>
  margin.isZero() ? 0 : onWire(profit.div(margin).times(100).toDecimalPlaces(4, Decimal.ROUND_DOWN))

export function openShareCard(position: Position, accounts: Accounts, promotionCode: string): ShareCard {
  const { holding, long, openPrice } = position
  const mark = accounts.mark(position)
  const profit = accounts.profit(position, mark)
  return {
    symbol: holding.contract.symbol,
    direction: long ? 'BUY' : 'SELL',
    leverage: holding.leverage,
    profitRate: percent(profit, accounts.margin(position)),
    profit: onWire(profit),
    openPrice: shownPrice(openPrice, holding.contract),
    price: shownPrice(mark, holding.contract),
    promotionCode,
  }
}

export function closedShareCard(closing: Closing, promotionCode: string): ShareCard {
  const { position, leverage, profit, margin, openPrice } = closing
  return {
    symbol: position.holding.contract.symbol,
    direction: position.long ? 'BUY' : 'SELL',
    leverage,
    close: 'IS_TRUE',
    profitRate: percent(profit, margin),
    profit: onWire(profit),
    openPrice: shownPrice(openPrice, position.holding.contract),
    price: shownPrice(priceOf(closing), position.holding.contract),
    promotionCode,
  }
}

/** The contract account of a member. Trial positions are worth nothing in it. */
export function accountRecord({ accounts, ledger }: Floor, member: number, picture: string): SwapWallet {
  const sum = (positions: Position[], figure: (position: Position) => Decimal) =>
    positions.reduce((total, position) => total.plus(figure(position)), nothing)
  const gain = (position: Position) => accounts.profit(position, accounts.mark(position))

  const held = accounts.held(member)
  const normal = held.filter(({ holding }) => holding.model === 1)
  const trial = held.filter(({ holding }) => holding.model === 2)
  const crossed = accounts.crossed(member)
  const free = accounts.free(member)
  const margins = sum(normal, accounts.margin)
  const used = margins.plus(ledger.total(member, 'orderMargin', 'USDT'))
  const profit = sum(normal, gain)
  const spendable = onWire(accounts.spendable(member))
  return {
    balance: spendable,
    usdtBalance: spendable,
    realBalance: onWire(free),
    frozenBalance: onWire(used),
    principalBalance: onWire(margins),
    // What is seen beside each position, those that trial funds have paid for too.
    totalProfitAndLoss: onWire(sum(held, gain)),
    crossPrincipalBalance: onWire(sum(crossed, accounts.margin)),
    crossProfitAndLoss: onWire(sum(crossed, gain)),
    equity: onWire(free.plus(used).plus(profit)),
    generalLedgerBonus: 0,
    trialFeePosition: onWire(sum(trial, accounts.margin)),
    coinUnit: 'USDT',
    imgUrl: picture,
  }
}
