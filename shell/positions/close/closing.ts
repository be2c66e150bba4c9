/*
 * Turns what the user enters for closing a position into whole contracts, and says what is wrong
 * with the size. closingOf converts the draft, findSizeProblem judges its result, and
 * formatSizeProblem words the problem for the user. The functions keep no state, so they can be
 * run again on every keystroke.
 */
import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import {
  type ContractSize,
  unitToContracts,
  contractsToUnit,
  minAmountIn,
  requiredMultiple,
} from '@common/orders/units'
import type { AmountUnit } from '@common/records/orders'
import { interpolate, type ShellTexts } from '@common/texts'
import type { PositionEntry } from '../position'

export interface ClosingDraft {
  amount: string
  /** Of the position; 0 if the amount applies. */
  percent: number
}

export interface Closable {
  /**
   * The contracts that can be closed now; the close sheet passes avaPosition here.
   */
  contracts: Numeric
  openPrice: Numeric
  shareNumber: Numeric
}

export interface Closing {
  /** Limits in the chosen unit. */
  maxAmount: Decimal
  minAmount: Decimal
  /** In the chosen unit; undefined while no amount is entered. */
  amount?: Decimal
  contracts: Decimal
}

export const contractSizeOf = ({
  shareNumber,
  openPrice,
}: Pick<Closable, 'shareNumber' | 'openPrice'>): ContractSize => ({
  shareNumber,
  price: createDecimal(openPrice),
})

/** USDT are converted at the open price, so that 100% is always the whole position. */
export function closingOf(draft: ClosingDraft, position: Closable, unit: AmountUnit): Closing {
  const contractSize = contractSizeOf(position)
  const closable = createDecimal(position.contracts)
  const amount = parseTypedAmount(draft.amount)
  // A percentage wins over a typed amount and is rounded down to whole contracts. The amount is
  // then worked out from those: 10% of 6 contracts is 0.6, so both become 0.
  const contracts = draft.percent
    ? closable.times(draft.percent).div(100).floor()
    : unitToContracts(amount ?? createDecimal(0), unit, contractSize)
  return {
    maxAmount: contractsToUnit(closable, unit, contractSize),
    minAmount: minAmountIn(unit, contractSize),
    amount: draft.percent ? contractsToUnit(contracts, unit, contractSize) : amount,
    contracts,
  }
}

export type SizeProblem =
  { is: 'missing' } | { is: 'large' } | { is: 'small'; minAmount: string } | { is: 'uneven'; step: string }

export function findSizeProblem(
  { amount, contracts, maxAmount, minAmount }: Closing,
  unit: AmountUnit,
  { shareNumber }: Pick<Closable, 'shareNumber'>,
): SizeProblem | undefined {
  // Only an absent amount is missing. A Decimal of 0 is still an object and goes on to be reported
  // as small.
  if (!amount) return { is: 'missing' }
  if (amount.greaterThan(maxAmount)) return { is: 'large' }
  // Judges contracts and not the amount, since an amount above 0 can still be less than one
  // contract.
  if (contracts.lessThan(1)) return { is: 'small', minAmount: minAmount.toFixed() }
  const step = requiredMultiple(amount, unit, shareNumber)
  return step === undefined ? undefined : { is: 'uneven', step }
}

export function formatSizeProblem(problem: SizeProblem, t: ShellTexts, unit: string): string {
  if (problem.is === 'missing') return t.qingshurupingcangshuliang
  if (problem.is === 'large') return t.bunengdayukepingcansl
  if (problem.is === 'small') return `${t.minOrderNumberTip}${problem.minAmount} ${unit}`
  // Only uneven is left here, which is why step can be read.
  return interpolate(t.amountStep, { step: `${problem.step} ${unit}` })
}

/** In USDT. */
export function pnlAt(
  price: Numeric,
  contracts: Decimal,
  { direction, openPrice, shareNumber }: Pick<PositionEntry, 'direction' | 'openPrice' | 'shareNumber'>,
): Decimal {
  // Opened at 50 and closed at 60, 2 contracts of 0.1 coins give 10 × 2 × 0.1 = 2 for a long and
  // -2 for a short.
  const rise = createDecimal(price).minus(openPrice).times(contracts).times(shareNumber)
  return direction === 'BUY' ? rise : rise.negated()
}
