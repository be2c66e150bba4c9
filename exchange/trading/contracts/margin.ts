import type { ContractSymbol, MarginTier } from '@common/records/markets'
import { Decimal } from 'decimal.js'
import { exact, maxDecimals, nothing } from '../../money/amounts'

/** Contract money is counted in hundred millionths of a USDT, and never rounded against the member. */
export const inMoney = (value: Decimal): Decimal => value.toDecimalPlaces(8, Decimal.ROUND_DOWN)

/** An average price may have no end; what contracts are worth at it has one. */
export const rounded = (value: Decimal): Decimal => value.toDecimalPlaces(maxDecimals, Decimal.ROUND_HALF_UP)

export const smaller = (one: Decimal, other: Decimal): Decimal => (one.lessThan(other) ? one : other)
export const orNothing = (amount: Decimal): Decimal => (amount.isNegative() ? nothing : amount)

/** Base coin in one contract. */
interface Terms {
  share: Decimal
}

/** In USDT. */
export const valueOf = (contracts: number, price: Decimal.Value, { share }: Terms): Decimal =>
  share.times(contracts).times(price)

/** What opening takes from the account: the margin and the fee. */
export const costOf = (value: Decimal, leverage: number, { openFee }: Pick<ContractSymbol, 'openFee'>) =>
  inMoney(value.div(leverage).plus(value.times(openFee)))

/** The largest value that so much money opens. */
export const valueFor = (money: Decimal, leverage: number, { openFee }: Pick<ContractSymbol, 'openFee'>) =>
  money.div(exact(1).div(leverage).plus(openFee))

/** Of so many contracts, at a price; a loss is negative. */
export const profitOf = (
  long: boolean,
  contracts: number,
  openPrice: Decimal,
  price: Decimal.Value,
  terms: Terms,
): Decimal =>
  rounded(valueOf(contracts, long ? exact(price).minus(openPrice) : openPrice.minus(price), terms))

export interface Size {
  /** One of them: contracts, base coin, USDT. */
  volume?: Decimal
  amount?: Decimal
  turnover?: Decimal
}

/**
 * The contracts that an order means. People read and write USDT without the digits behind the cent, so an amount that
 * is missing less than a cent to a further contract means that one too.
 */
export function contractsIn({ volume, amount, turnover }: Size, price: Decimal.Value, terms: Terms): number {
  if (volume) return volume.floor().toNumber()
  if (amount) return amount.div(terms.share).floor().toNumber()
  if (!turnover) return 0
  const one = valueOf(1, price, terms)
  const whole = turnover.div(one).floor().toNumber()
  const next = one.times(whole + 1).toDecimalPlaces(2, Decimal.ROUND_DOWN)
  return next.lessThanOrEqualTo(turnover) ? whole + 1 : whole
}

/** The most contracts that a position can have with a leverage. */
export const mostContracts = (tiers: readonly MarginTier[], leverage: number): number =>
  Math.max(...tiers.filter(({ maxLeverage }) => maxLeverage >= leverage).map(({ volume }) => volume), 0)

/** The part of its value that a position of this size has to keep as margin. */
export const maintenanceRate = (tiers: readonly MarginTier[], contracts: number): number =>
  Number((tiers.find(({ volume }) => contracts <= volume) ?? tiers.at(-1))?.maintenanceMarginRate ?? 0)
