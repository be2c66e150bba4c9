import type { ContractSymbol, MarginTier } from '@common/records/markets'
import { Decimal } from 'decimal.js'
import { toDecimal, maxDecimals, zero } from '../../money/amounts'
import type { Position } from './positions'

/** Contract money has 8 decimals. */
export const toMoney = (value: Decimal): Decimal => value.toDecimalPlaces(8, Decimal.ROUND_DOWN)

/** Average prices can have infinite decimals. Rounding the value makes it exact again. */
export const roundValue = (value: Decimal): Decimal =>
  value.toDecimalPlaces(maxDecimals, Decimal.ROUND_HALF_UP)

export const minOf = (one: Decimal, other: Decimal): Decimal => (one.lessThan(other) ? one : other)
export const atLeastZero = (amount: Decimal): Decimal => (amount.isNegative() ? zero : amount)

interface ContractSize {
  size: Decimal
}

/** In USDT. */
export const valueOf = (contracts: number, price: Decimal.Value, { size }: ContractSize): Decimal =>
  size.times(contracts).times(price)

export const costOf = (value: Decimal, leverage: number, { openFee }: Pick<ContractSymbol, 'openFee'>) =>
  toMoney(value.div(leverage).plus(value.times(openFee)))

export const initialMargin = (
  { contracts, openPrice, positionPair }: Position,
  leverage = positionPair.leverage,
): Decimal => toMoney(valueOf(contracts, openPrice, positionPair.contract).div(leverage))

/** The largest value that can be opened with this money. */
export const valueFor = (money: Decimal, leverage: number, { openFee }: Pick<ContractSymbol, 'openFee'>) =>
  money.div(toDecimal(1).div(leverage).plus(openFee))

export const profitOf = (
  isLong: boolean,
  contracts: number,
  openPrice: Decimal,
  price: Decimal.Value,
  terms: ContractSize,
): Decimal =>
  roundValue(valueOf(contracts, isLong ? toDecimal(price).minus(openPrice) : openPrice.minus(price), terms))

export interface Size {
  /** One of: contracts, base coin, USDT. */
  volume?: Decimal
  amount?: Decimal
  turnover?: Decimal
}

/** The screen rounds USDT to cents, so a contract that lacks less than a cent is included. */
export function toContracts(
  { volume, amount, turnover }: Size,
  price: Decimal.Value,
  terms: ContractSize,
): number {
  if (volume) return volume.floor().toNumber()
  if (amount) return amount.div(terms.size).floor().toNumber()
  if (!turnover) return 0
  const contractValue = valueOf(1, price, terms)
  const whole = turnover.div(contractValue).floor().toNumber()
  const next = contractValue.times(whole + 1).toDecimalPlaces(2, Decimal.ROUND_DOWN)
  return next.lessThanOrEqualTo(turnover) ? whole + 1 : whole
}

export const maxContracts = (tiers: readonly MarginTier[], leverage: number): number =>
  Math.max(...tiers.filter(({ maxLeverage }) => maxLeverage >= leverage).map(({ volume }) => volume), 0)

/** As a share of the position's value. */
export const maintenanceRate = (tiers: readonly MarginTier[], contracts: number): number =>
  Number((tiers.find(({ volume }) => contracts <= volume) ?? tiers.at(-1))?.maintenanceMarginRate ?? 0)
