import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'
import type { Journal } from '../../money/journal'
import { contractFree } from '../../money/purses'
import type { Markets } from '../../markets'
import { liquidationPrice, spare } from './liquidation'
import type { Exposure } from './liquidation'
import { maintenanceRate, orNothing, profitOf } from './margin'
import { pairOf, sides } from './positions'
import type { Level } from './waiting'
import type { Holdings, Position } from './positions'

export type Accounts = ReturnType<typeof contractAccounts>

const sum = (amounts: Decimal[]) => amounts.reduce((total, amount) => total.plus(amount), nothing)

/** What the members' contract accounts are worth at this moment, and how far they are from a liquidation. */
export function contractAccounts(
  journal: Journal,
  holdings: Holdings,
  { markPrice }: Pick<Markets, 'markPrice'>,
) {
  const mark = (position: Position): Decimal => exact(markPrice(pairOf(position.holding)) ?? 0)
  const margin = ({ purse }: Position): Decimal => journal.balance(purse, 'USDT')
  const free = (member: number): Decimal => journal.balance(contractFree(member), 'USDT')
  const profit = ({ long, contracts, openPrice, holding }: Position, price: Decimal): Decimal =>
    profitOf(long, contracts, openPrice, price, holding.contract)

  const held = (member: number): Position[] =>
    holdings
      .ofMember(member)
      .flatMap(sides)
      .filter(({ contracts }) => contracts > 0)
  const crossed = (member: number): Position[] => held(member).filter(({ holding }) => holding.crossed)

  /** Free money less what crossed positions have lost, as they may need it. */
  function spendable(member: number): Decimal {
    const lost = sum(crossed(member).map((position) => profit(position, mark(position))))
    const left = free(member).plus(lost.isNegative() ? lost : 0)
    return left.isNegative() ? nothing : left
  }

  const exposure = (position: Position): Exposure => ({
    long: position.long,
    quantity: exact(position.holding.contract.shareNumber).times(position.contracts),
    openPrice: position.openPrice,
    markPrice: mark(position),
    reserve: exact(maintenanceRate(position.holding.contract.tiers, position.contracts)).plus(
      position.holding.contract.closeFee,
    ),
  })

  /** The positions whose margin is one, and all that they can lose. */
  function companions(position: Position): { positions: Position[]; margin: Decimal } {
    const { crossed: shared, member } = position.holding
    if (!shared) return { positions: [position], margin: margin(position) }
    const positions = crossed(member)
    return { positions, margin: sum(positions.map(margin)).plus(free(member)) }
  }

  /** Of a position's contract, as long as all other prices stand. */
  function liquidation(position: Position, kept = nothing): Decimal {
    const { positions, margin: all } = companions(position)
    const here = positions.filter(({ holding }) => holding === position.holding)
    const others = positions.filter(({ holding }) => holding !== position.holding)
    return liquidationPrice(spare(all, others.map(exposure)).minus(kept), here.map(exposure))
  }
  const spareOf = (position: Position): Decimal => {
    const { positions, margin: all } = companions(position)
    return spare(all, positions.map(exposure))
  }

  return {
    mark,
    margin,
    free,
    profit,
    held,
    crossed,
    spendable,
    companions,
    liquidationPrice: (position: Position): Decimal => liquidation(position),
    /** What a position and its companions can still lose before they are liquidated. */
    spare: spareOf,
    /**
     * The mark price at which to look again whether a position has to be liquidated. Several that share their margin
     * may each lose their part of it until then, so that no other price has to be watched for them.
     */
    alarm(position: Position): Level | undefined {
      const left = spareOf(position)
      if (!left.greaterThan(0)) return { rises: false, price: Infinity }
      const contracts = new Set(companions(position).positions.map(({ holding }) => holding)).size
      const price = liquidation(position, left.minus(left.div(contracts)))
      return price.greaterThan(0)
        ? { rises: price.greaterThan(mark(position)), price: price.toNumber() }
        : undefined
    },
    /** The price at which nothing is left of the margin. */
    collapsePrice(position: Position): Decimal {
      const { margin: all } = companions(position)
      return orNothing(liquidationPrice(all, [{ ...exposure(position), reserve: nothing }]))
    },
  }
}
