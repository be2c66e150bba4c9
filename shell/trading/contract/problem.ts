/*
 * Finds the first thing that keeps one side's order from being placed, or gives undefined if
 * nothing does. `findProblem` reads the draft together with the summary and context that belong to
 * it. Its checks run from missing input over the size limits to the targets, so later ones can
 * rely on earlier ones.
 */
import { requiredMultiple } from '@common/orders/units'
import type { Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import type { TpSlKind } from '../../positions/tpsl/tpsl'
import { marketOrder, triggerOrder, type OrderProblem } from '../order'
import { type OrderDraft, canHaveTpSl } from './draft'
import type { OrderContext, Summary } from './summary'

export type Field = 'price' | 'triggerPrice' | 'amount'

export type Problem =
  | OrderProblem<Field, AmountUnit>
  /** There is no trial coupon. */
  | { is: 'unpaid' }
  /** More than the position. */
  | { is: 'unclosable' }
  | { is: 'uneven'; step: string; unit: AmountUnit; field: 'amount' }
  /** The TP or SL would close the position at once. */
  | { is: 'misplaced'; target: TpSlKind; belongs: 'above' | 'below' }

export function findProblem(
  side: Side,
  draft: OrderDraft,
  summary: Summary,
  { isTrial, funds, bestPrice, unit, contract }: OrderContext,
): Problem | undefined {
  const { price, maxAmount, minAmount, amount, contracts } = summary[side]
  const isMissing = (text: string) => !(Number(text) > 0)

  if (isTrial && !(Number(funds) > 0)) return { is: 'unpaid' }
  if (draft.kind === triggerOrder && isMissing(draft.triggerPrice))
    return { is: 'missing', field: 'triggerPrice' }
  if (draft.kind !== marketOrder && (draft.hasBestPrice ? !bestPrice[side] : isMissing(draft.price)))
    return { is: 'missing', field: 'price' }
  if (!amount) return { is: 'missing', field: 'amount' }

  // 100 % of nothing is an amount of 0, which isn't above the maximum. The second condition
  // reports it here instead of as a small amount.
  const isTooMuch = amount.greaterThan(maxAmount) || (draft.percent > 0 && maxAmount.isZero())
  if (isTooMuch && !isTrial) return { is: draft.isClosing ? 'unclosable' : 'unaffordable' }
  // The `minAmount` of a trial is a value in USDT, hence unit 3. An entered 0 gets here too, as
  // only an undefined amount counts as missing.
  if (contracts.lessThan(1))
    return { is: 'small', limit: minAmount.toString(), unit: isTrial ? 3 : unit, field: 'amount' }
  const step = requiredMultiple(amount, unit, contract.shareNumber)
  if (step) return { is: 'uneven', step, unit, field: 'amount' }
  return draft.hasTpSl && canHaveTpSl(draft) ? misplacedTarget(side, draft, Number(price)) : undefined
}

function misplacedTarget(side: Side, draft: OrderDraft, price: number): Problem | undefined {
  const belongs = (target: TpSlKind) => ((target === 'takeProfit') === (side === 'BUY') ? 'above' : 'below')
  const isMisplaced = (target: TpSlKind) => {
    const targetPrice = Number(draft[target])
    // An empty target counts as 0 and passes. Equality is misplaced: buying at 500 with a take
    // profit of 500 gives 'above'.
    return targetPrice > 0 && (belongs(target) === 'above' ? targetPrice <= price : targetPrice >= price)
  }
  const target = (['takeProfit', 'stopLoss'] as const).find(isMisplaced)
  return target && { is: 'misplaced', target, belongs: belongs(target) }
}
