import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { unitToContracts, contractsToUnit, minAmountIn, requiredMultiple } from '@common/orders/units'
import type { AmountUnit } from '@common/records/orders'
import { interpolate, type ShellTexts } from '@common/texts'
import type { PositionEntry } from '../position'

export interface ClosingEntry {
  amount: string
  /** A share of the position; 0 if the amount applies. */
  percent: number
}

export interface Closable {
  contracts: Numeric
  openPrice: Numeric
  /** Base coin in one contract. */
  shareNumber: Numeric
}

export interface Closing {
  /** Limits in the chosen unit. */
  maxAmount: Decimal
  minAmount: Decimal
  /** In the chosen unit; undefined while no amount is entered. */
  amount?: Decimal
  /** The same amount in whole contracts. */
  contracts: Decimal
}

/** Calculates what is closed. USDT are converted at the open price, so that 100% is always the whole position. */
export function closingOf(entry: ClosingEntry, held: Closable, unit: AmountUnit): Closing {
  const share = { shareNumber: held.shareNumber, price: createDecimal(held.openPrice) }
  const closable = createDecimal(held.contracts)
  const amount = parseTypedAmount(entry.amount)
  const contracts = entry.percent
    ? closable.times(entry.percent).div(100).floor()
    : unitToContracts(amount ?? createDecimal(0), unit, share)
  return {
    maxAmount: contractsToUnit(closable, unit, share),
    minAmount: minAmountIn(unit, share),
    amount: entry.percent ? contractsToUnit(contracts, unit, share) : amount,
    contracts,
  }
}

export type SizeProblem =
  { is: 'missing' } | { is: 'large' } | { is: 'small'; least: string } | { is: 'uneven'; step: string }

export function sizeProblem(
  { amount, contracts, maxAmount, minAmount }: Closing,
  unit: AmountUnit,
  { shareNumber }: Pick<Closable, 'shareNumber'>,
): SizeProblem | undefined {
  if (!amount) return { is: 'missing' }
  if (amount.greaterThan(maxAmount)) return { is: 'large' }
  if (contracts.lessThan(1)) return { is: 'small', least: minAmount.toFixed() }
  const step = requiredMultiple(amount, unit, shareNumber)
  return step === undefined ? undefined : { is: 'uneven', step }
}

export function sizeProblemText(problem: SizeProblem, t: ShellTexts, unit: string): string {
  if (problem.is === 'missing') return t.qingshurupingcangshuliang
  if (problem.is === 'large') return t.bunengdayukepingcansl
  if (problem.is === 'small') return `${t.minOrderNumberTip}${problem.least} ${unit}`
  return interpolate(t.amountStep, { step: `${problem.step} ${unit}` })
}

/** In USDT. */
export function pnlAt(
  price: Numeric,
  contracts: Decimal,
  { direction, openPrice, shareNumber }: Pick<PositionEntry, 'direction' | 'openPrice' | 'shareNumber'>,
): Decimal {
  const rise = createDecimal(price).minus(openPrice).times(contracts).times(shareNumber)
  return direction === 'BUY' ? rise : rise.negated()
}
