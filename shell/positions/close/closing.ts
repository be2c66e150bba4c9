import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { unitToContracts, contractsToUnit, minAmountIn, requiredMultiple } from '@common/orders/units'
import type { AmountUnit } from '@common/records/orders'
import { interpolate, type ShellTexts } from '@common/texts'
import type { PositionEntry } from '../position'

/** How much of a position the trader wants to close. */
export interface ClosingEntry {
  /** In the chosen unit, as it stands in the field. */
  amount: string
  /** A share of the position, in place of an amount; 0: the amount counts. */
  percent: number
}

/** One side of a contract, as far as it can be closed. */
export interface Closable {
  contracts: Numeric
  openPrice: Numeric
  /** Base coin in one contract. */
  shareNumber: Numeric
}

export interface Closing {
  /** The most that can be closed and the least, in the chosen unit. */
  most: Decimal
  least: Decimal
  /** What is closed, in the chosen unit; nothing while no amount is entered. */
  amount?: Decimal
  /** The same in whole contracts. */
  contracts: Decimal
}

/** What closing comes to. USDT are counted at the price of opening, so that the whole stays the whole. */
export function closingOf(entry: ClosingEntry, held: Closable, unit: AmountUnit): Closing {
  const share = { shareNumber: held.shareNumber, price: createDecimal(held.openPrice) }
  const closable = createDecimal(held.contracts)
  const amount = parseTypedAmount(entry.amount)
  const contracts = entry.percent
    ? closable.times(entry.percent).div(100).floor()
    : unitToContracts(amount ?? createDecimal(0), unit, share)
  return {
    most: contractsToUnit(closable, unit, share),
    least: minAmountIn(unit, share),
    amount: entry.percent ? contractsToUnit(contracts, unit, share) : amount,
    contracts,
  }
}

/** Why so much can't be closed. */
export type SizeProblem =
  { is: 'missing' } | { is: 'large' } | { is: 'small'; least: string } | { is: 'uneven'; step: string }

export function sizeProblem(
  { amount, contracts, most, least }: Closing,
  unit: AmountUnit,
  { shareNumber }: Pick<Closable, 'shareNumber'>,
): SizeProblem | undefined {
  if (!amount) return { is: 'missing' }
  if (amount.greaterThan(most)) return { is: 'large' }
  if (contracts.lessThan(1)) return { is: 'small', least: least.toFixed() }
  const step = requiredMultiple(amount, unit, shareNumber)
  return step === undefined ? undefined : { is: 'uneven', step }
}

export function sizeWords(problem: SizeProblem, t: ShellTexts, unit: string): string {
  if (problem.is === 'missing') return t.qingshurupingcangshuliang
  if (problem.is === 'large') return t.bunengdayukepingcansl
  if (problem.is === 'small') return `${t.minOrderNumberTip}${problem.least} ${unit}`
  return interpolate(t.amountStep, { step: `${problem.step} ${unit}` })
}

/** What closing at a price would bring, in USDT. */
export function pnlAt(
  price: Numeric,
  contracts: Decimal,
  { direction, openPrice, shareNumber }: Pick<PositionEntry, 'direction' | 'openPrice' | 'shareNumber'>,
): Decimal {
  const rise = createDecimal(price).minus(openPrice).times(contracts).times(shareNumber)
  return direction === 'BUY' ? rise : rise.negated()
}
