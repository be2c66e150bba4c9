import { requiredMultiple } from '@common/orders/units'
import type { Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import type { OrderProblem } from '../order'
import { type Entry, market, takesTargets, trigger } from './entry'
import type { OrderContext, Summary } from './summary'

export type Field = 'price' | 'triggerPrice' | 'amount'

export type Problem =
  | OrderProblem<Field, AmountUnit>
  /** No trial coupon pays for it. */
  | { is: 'unpaid' }
  /** More than can be closed. */
  | { is: 'unclosable' }
  /** Coins that don't make whole contracts. */
  | { is: 'uneven'; step: string; unit: AmountUnit; field: 'amount' }
  /** It would close the position as soon as that is open. */
  | { is: 'misplaced'; target: Target; belongs: 'above' | 'below' }

type Target = 'takeProfit' | 'stopLoss'

export function problemWith(
  side: Side,
  entry: Entry,
  summary: Summary,
  { isTrial, funds, bestPrice, unit, contract }: OrderContext,
): Problem | undefined {
  const { price, most, least, amount, contracts } = summary[side]
  const isMissing = (price: string) => !(Number(price) > 0)

  if (isTrial && !(Number(funds) > 0)) return { is: 'unpaid' }
  if (entry.kind === trigger && isMissing(entry.triggerPrice)) return { is: 'missing', field: 'triggerPrice' }
  if (entry.kind !== market && (entry.takesBest ? !bestPrice[side] : isMissing(entry.price)))
    return { is: 'missing', field: 'price' }
  if (!amount) return { is: 'missing', field: 'amount' }

  const isTooMuch = amount.greaterThan(most) || (entry.percent > 0 && most.isZero())
  if (isTooMuch && !isTrial) return { is: entry.closes ? 'unclosable' : 'unaffordable' }
  if (contracts.lessThan(1))
    return { is: 'small', than: least.toString(), unit: isTrial ? 3 : unit, field: 'amount' }
  const step = requiredMultiple(amount, unit, contract.shareNumber)
  if (step) return { is: 'uneven', step, unit, field: 'amount' }
  return entry.hasTargets && takesTargets(entry) ? misplacedTarget(side, entry, Number(price)) : undefined
}

function misplacedTarget(side: Side, entry: Entry, price: number): Problem | undefined {
  const belongs = (target: Target) => ((target === 'takeProfit') === (side === 'BUY') ? 'above' : 'below')
  const isMisplaced = (target: Target) => {
    const at = Number(entry[target])
    return at > 0 && (belongs(target) === 'above' ? at <= price : at >= price)
  }
  const target = (['takeProfit', 'stopLoss'] as const).find(isMisplaced)
  return target && { is: 'misplaced', target, belongs: belongs(target) }
}
