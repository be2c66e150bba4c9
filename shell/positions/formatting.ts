import { formatDecimal } from '@common/numbers'
import { toDecimal, toDecimalOrZero, type Decimal } from '@common/numbers/decimal'
import { unitScale } from '@common/orders/units'
import {
  type AmountUnit,
  type PositionHistory,
  contractsUnit,
  coinUnit,
  usdtUnit,
} from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'

export const formatPnl = (...[value, ...options]: Parameters<typeof formatDecimal>): string =>
  (Number(value) > 0 ? '+' : '') + formatDecimal(value, ...options)

/** Zero counts as a loss. */
export const toneOf = (value: DecimalValue | undefined): 'gain' | 'loss' =>
  Number(value) > 0 ? 'gain' : 'loss'

/** In percent with fixed decimals, so that it keeps its width while it changes. */
export function formatRatio(fraction: DecimalValue | undefined): string {
  const share = toDecimal(fraction)
  return share ? `${formatDecimal(share.times(100), 2, { isPadded: true })}%` : '--'
}

/** A return on margin, which the exchange sends in percent. */
export const formatRoi = (percent: DecimalValue | undefined): string =>
  `${formatPnl(percent || 0, 2, { isPadded: true })}%`

export const formatOptionalPrice = (value: DecimalValue | undefined, decimals: number): string =>
  Number(value) > 0 ? formatDecimal(value, decimals) : '--'

interface PositionSize {
  unitType: AmountUnit
  shareNumber: DecimalValue
  position: DecimalValue
  amount: DecimalValue
  amountPrice: DecimalValue
}

export function formatSize({ unitType, position, amount, amountPrice, shareNumber }: PositionSize): string {
  const size =
    { [contractsUnit]: position, [coinUnit]: amount, [usdtUnit]: amountPrice }[unitType] ?? position
  return formatDecimal(size, unitScale(unitType, shareNumber))
}

/** Formats whole contracts in the member's unit, or as contracts if it is USDT: their value would be approximate. */
export const formatContracts = (
  contracts: Decimal,
  { unit, coinSymbol, shareNumber }: { unit: AmountUnit; coinSymbol: string; shareNumber: DecimalValue },
  name: string,
): string =>
  unit === coinUnit
    ? `${formatDecimal(contracts.times(shareNumber), 20)} ${coinSymbol}`
    : `${formatDecimal(contracts, 0)} ${name}`

/** Returns "≈ 3 Cont" for an amount of USDT; `undefined` for other units. */
export function formatApproxContracts(
  unit: AmountUnit,
  contracts: readonly (Decimal | undefined)[],
  name: string,
): string | undefined {
  const counts = contracts.flatMap((count) =>
    unit === usdtUnit && count?.greaterThan(0) ? formatDecimal(count, 0) : [],
  )
  return counts.length ? `≈ ${[...new Set(counts)].join(' / ')} ${name}` : undefined
}

type ClosedPosition = Pick<
  PositionHistory,
  | 'trialFeeFlag'
  | 'unitType'
  | 'openAveragePrice'
  | 'holdPosition'
  | 'holdAmount'
  | 'closePosition'
  | 'closeAmount'
>

/** Size of a closed position, and how much of it was closed. USDT are converted at the open price. */
export const formatHeldSize = (record: ClosedPosition): string =>
  formatInUnit(record, record.holdPosition, record.holdAmount)
export const formatClosedSize = (record: ClosedPosition): string =>
  formatInUnit(record, record.closePosition, record.closeAmount)

function formatInUnit(
  { trialFeeFlag, unitType, openAveragePrice }: ClosedPosition,
  position: DecimalValue,
  amount: DecimalValue,
): string {
  if (trialFeeFlag || unitType === contractsUnit) return formatDecimal(position, 0)
  return unitType === usdtUnit
    ? formatDecimal(toDecimalOrZero(amount).times(toDecimalOrZero(openAveragePrice)), 2)
    : formatDecimal(amount, 20)
}
