import { figure } from '@common/numbers'
import { amountOf, amountOrZero, type Decimal } from '@common/numbers/decimal'
import { scaleOf } from '@common/orders/units'
import type { AmountUnit, PositionHistory } from '@common/records/orders'
import type { Figure } from '@common/records/wallets'

/** A result: a gain has its sign as well. */
export const result = (...[value, ...how]: Parameters<typeof figure>): string =>
  (Number(value) > 0 ? '+' : '') + figure(value, ...how)

/** The colour of a result: a trader who has gained nothing has lost. */
export const toneOf = (value: Figure | undefined): 'gain' | 'loss' => (Number(value) > 0 ? 'gain' : 'loss')

/** A fraction in percent, always as precise: it changes before the trader's eyes. */
export function percent(fraction: Figure | undefined): string {
  const share = amountOf(fraction)
  return share ? `${figure(share.times(100), 2, { isPadded: true })}%` : '--'
}

/** A price that there may be none of. */
export const priceOrNone = (value: Figure | undefined, decimals: number): string =>
  Number(value) > 0 ? figure(value, decimals) : '--'

interface Sized {
  unitType: AmountUnit
  coinSymbol: string
  shareNumber: Figure
  position: Figure
  amount: Figure
  amountPrice: Figure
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
  return figure(size, scaleOf(unitType, shareNumber))
}

/** What an amount is counted in; `contracts` is their name in the user's language. */
export const unitName = (unit: AmountUnit, coinSymbol: string, contracts: string): string =>
  ({ 1: contracts, 2: coinSymbol, 3: 'USDT' })[unit] ?? contracts

/** Whole contracts as the member counts. An amount in USDT would only be about as much. */
export const contractsText = (
  contracts: Decimal,
  { unit, coinSymbol, shareNumber }: { unit: AmountUnit; coinSymbol: string; shareNumber: Figure },
  name: string,
): string =>
  unit === 2 ? `${figure(contracts.times(shareNumber), 20)} ${coinSymbol}` : `${figure(contracts, 0)} ${name}`

/** An amount in USDT stands for whole contracts: for how many. Nothing in other units, or where there is no amount. */
export function aboutContracts(
  unit: AmountUnit,
  contracts: readonly (Decimal | undefined)[],
  name: string,
): string | undefined {
  const known = contracts.flatMap((count) => (unit === 3 && count?.greaterThan(0) ? figure(count, 0) : []))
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
  position: Figure,
  amount: Figure,
): string {
  if (trialFeeFlag || unitType === 1) return figure(position, 0)
  return unitType === 3
    ? figure(amountOrZero(amount).times(amountOrZero(openAveragePrice)), 2)
    : figure(amount, 20)
}
