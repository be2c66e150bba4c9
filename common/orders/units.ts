import type { Numeric } from '../numbers'
import { toDecimalOrZero, createDecimal, Decimal } from '../numbers/decimal'
import { type AmountUnit, type ContractOrder, contractsUnit, coinUnit, usdtUnit } from '../records/orders'
import type { DecimalValue } from '../records/wallets'

export interface ContractSize {
  shareNumber: Numeric
  price: Decimal
}

/** `contracts` is the translated word for contracts. */
export const unitName = (unit: AmountUnit, coinSymbol: string, contracts: string): string =>
  ({ [contractsUnit]: contracts, [coinUnit]: coinSymbol, [usdtUnit]: 'USDT' })[unit] ?? contracts

export const unitScale = (unit: AmountUnit, shareNumber: Numeric): number =>
  unit === contractsUnit ? 0 : unit === coinUnit ? createDecimal(shareNumber).decimalPlaces() : 2

const oneContract = (unit: AmountUnit, { shareNumber, price }: ContractSize): Decimal =>
  unit === contractsUnit
    ? new Decimal(1)
    : unit === coinUnit
      ? createDecimal(shareNumber)
      : price.times(shareNumber)

/** Converts contracts into an amount in the unit, rounded once, toward zero. */
export const contractsToUnit = (contracts: Decimal, unit: AmountUnit, size: ContractSize): Decimal =>
  contracts.times(oneContract(unit, size)).toDecimalPlaces(unitScale(unit, size.shareNumber))

/**
 * Returns the number of whole contracts in an amount. Displayed amounts are rounded down, so an amount that lacks only the
 * rounded digits of one more contract includes it.
 */
export function unitToContracts(amount: Decimal, unit: AmountUnit, size: ContractSize): Decimal {
  const one = oneContract(unit, size)
  if (!one.isPositive() || one.isZero()) return new Decimal(0)
  const whole = amount.div(one).floor()
  return contractsToUnit(whole.plus(1), unit, size).lessThanOrEqualTo(amount) ? whole.plus(1) : whole
}

/**
 * Returns an amount to send to the exchange, with the digits that its display lacks: without them the exchange would count one
 * contract less.
 */
export const restoreRoundedDigits = (
  amount: Decimal,
  contracts: Decimal,
  unit: AmountUnit,
  size: ContractSize,
): Decimal =>
  amount.equals(contractsToUnit(contracts, unit, size)) ? contracts.times(oneContract(unit, size)) : amount

/** Returns the size of one contract if an amount in coins isn't a multiple of it. */
export const requiredMultiple = (
  amount: Decimal,
  unit: AmountUnit,
  shareNumber: Numeric,
): string | undefined =>
  unit === coinUnit && !amount.mod(shareNumber).isZero() ? createDecimal(shareNumber).toFixed() : undefined

export const minAmountIn = (unit: AmountUnit, size: ContractSize): Decimal =>
  oneContract(unit, size).toDecimalPlaces(unitScale(unit, size.shareNumber), Decimal.ROUND_UP)

const priceOf = ({ tradedPrice, entrustPrice, triggerPrice }: ContractOrder) =>
  [tradedPrice, entrustPrice, triggerPrice].find((price) => Number(price) > 0)

/** Converts contracts of an order into its unit. Returns nothing for USDT while the order has no price. */
export function orderAmountInUnit(order: ContractOrder, contracts: DecimalValue): Decimal | undefined {
  const { unitType, shareNumber = 0 } = order
  const price = priceOf(order)
  if ((unitType === usdtUnit && price === undefined) || (unitType !== contractsUnit && !Number(shareNumber)))
    return undefined
  return contractsToUnit(toDecimalOrZero(contracts), unitType, { shareNumber, price: toDecimalOrZero(price) })
}
