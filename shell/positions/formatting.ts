import { formatDecimal } from '@common/numbers'
import { toDecimal, toDecimalOrZero, type Decimal } from '@common/numbers/decimal'
import { unitScale } from '@common/orders/units'
import type { AmountUnit, PositionHistory } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'

/** A result: a gain has its sign as well. */
export const formatPnl = (...[value, ...how]: Parameters<typeof formatDecimal>): string =>
  (Number(value) > 0 ? '+' : '') + formatDecimal(value, ...how)

/** The colour of a result: a trader who has gained nothing has lost. */
export const toneOf = (value: DecimalValue | undefined): 'gain' | 'loss' =>
  Number(value) > 0 ? 'gain' : 'loss'

/** A fraction in percent, always as precise: it changes before the trader's eyes. */
export function percent(fraction: DecimalValue | undefined): string {
  const share = toDecimal(fraction)
  return share ? `${formatDecimal(share.times(100), 2, { isPadded: true })}%` : '--'
}

/** A price that there may be none of. */
export const priceOrNone = (value: DecimalValue | undefined, decimals: number): string =>
  Number(value) > 0 ? formatDecimal(value, decimals) : '--'

interface Sized {
  unitType: AmountUnit
  coinSymbol: string
  shareNumber: DecimalValue
  position: DecimalValue
  amount: DecimalValue
  amountPrice: DecimalValue
}

/** How much is held, in the unit that the member counts in. */
export function sizeOf({
  unitType,
  position,
  amount,
  amountPrice,
  shareNumber,
}: Omit<Sized, 'coinSymbol'>): string {
  const size = { 1: position, 2: amount, 3: amountPrice }[unitType] ?? position
  return formatDecimal(size, unitScale(unitType, shareNumber))
}

/** What an amount is counted in; `contracts` is their name in the user's language. */
export const unitName = (unit: AmountUnit, coinSymbol: string, contracts: string): string =>
  ({ 1: contracts, 2: coinSymbol, 3: 'USDT' })[unit] ?? contracts

/** Whole contracts as the member counts. An amount in USDT would only be about as much. */
export const contractsText = (
  contracts: Decimal,
  { unit, coinSymbol, shareNumber }: { unit: AmountUnit; coinSymbol: string; shareNumber: DecimalValue },
  name: string,
): string =>
  unit === 2
    ? `${formatDecimal(contracts.times(shareNumber), 20)} ${coinSymbol}`
    : `${formatDecimal(contracts, 0)} ${name}`

/** An amount in USDT stands for whole contracts: for how many. Nothing in other units, or where there is no amount. */
export function aboutContracts(
  unit: AmountUnit,
  contracts: readonly (Decimal | undefined)[],
  name: string,
): string | undefined {
  const known = contracts.flatMap((count) =>
    unit === 3 && count?.greaterThan(0) ? formatDecimal(count, 0) : [],
  )
  return known.length ? `≈ ${[...new Set(known)].join(' / ')} ${name}` : undefined
}

type Held = Pick<
  PositionHistory,
  | 'trialFeeFlag'
  | 'unitType'
  | 'openAveragePrice'
  | 'holdPosition'
  | 'holdAmount'
  | 'closePosition'
  | 'closeAmount'
>

/** What had been held, and how much of it was closed. USDT are counted at the price of opening, as for open positions. */
export const heldSizeOf = (record: Held): string => sizeInUnit(record, record.holdPosition, record.holdAmount)
export const closedSizeOf = (record: Held): string =>
  sizeInUnit(record, record.closePosition, record.closeAmount)

function sizeInUnit(
  { trialFeeFlag, unitType, openAveragePrice }: Held,
  position: DecimalValue,
  amount: DecimalValue,
): string {
  if (trialFeeFlag || unitType === 1) return formatDecimal(position, 0)
  return unitType === 3
    ? formatDecimal(toDecimalOrZero(amount).times(toDecimalOrZero(openAveragePrice)), 2)
    : formatDecimal(amount, 20)
}
