import type { Pair } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'
import type { Journal } from '../../money/journal'
import { contractFree } from '../../money/purses'
import type { Markets } from '../../markets'
import { liquidationPrice, priceAfterLosing, spare, worstOpening } from './liquidation'
import type { Danger, Exposure } from './liquidation'
import { maintenanceRate, profitOf } from './margin'
import { pairOf, sides } from './positions'
import type { Holdings, Position } from './positions'

export type Accounts = ReturnType<typeof contractAccounts>

const sum = (amounts: Decimal[]) => amounts.reduce((total, amount) => total.plus(amount), nothing)

/** What the members' contract accounts are worth at this moment, and how far they are from a liquidation. */
export function contractAccounts(
  journal: Journal,
  holdings: Holdings,
  { markPrice }: Pick<Markets, 'markPrice'>,
) {
  const marks = new Map<Pair, Decimal>()
  /** A price is asked for much more often than it changes. */
  function mark({ holding }: Position): Decimal {
    const pair = pairOf(holding)
    const price = markPrice(pair) ?? 0
    const known = marks.get(pair)
    if (known?.toNumber() === price) return known
    const changed = exact(price)
    marks.set(pair, changed)
    return changed
  }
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

  const exposure = ({ long, contracts, openPrice, holding: { contract } }: Position): Exposure => ({
    long,
    quantity: contract.share.times(contracts),
    openPrice,
    reserve: exact(maintenanceRate(contract.tiers, contracts)).plus(contract.closeFee),
  })

  /** The positions whose margin is one, and all that they can lose. */
  function companions(position: Position): { positions: Position[]; margin: Decimal } {
    const { crossed: shared, member } = position.holding
    if (!shared) return { positions: [position], margin: margin(position) }
    const positions = crossed(member)
    return { positions, margin: sum(positions.map(margin)).plus(free(member)) }
  }
  const spareOf = (all: Decimal, positions: Position[]): Decimal =>
    spare(
      all,
      positions.map((position) => ({ of: exposure(position), price: mark(position) })),
    )

  return {
    mark,
    margin,
    free,
    profit,
    held,
    crossed,
    spendable,
    /** The mark price at which a position is liquidated, as long as all other prices stand. */
    liquidationPrice(position: Position): Danger | undefined {
      const { positions, margin: all } = companions(position)
      const others = positions.filter(({ holding }) => holding !== position.holding)
      const here = positions.filter(({ holding }) => holding === position.holding)
      return liquidationPrice(spareOf(all, others), here.map(exposure))
    },
    /** Has it to be liquidated, or would it with so much less margin? */
    isLost(position: Position, less = nothing): boolean {
      const { positions, margin: all } = companions(position)
      return !spareOf(all, positions).greaterThan(less)
    },
    /**
     * The mark prices at which to look again whether a position has to be liquidated, and its companions. Several that
     * share their margin may each lose their part of it until then, so that no other price has to be watched for them.
     */
    alarms(position: Position): [Position, Danger | undefined][] {
      const { positions, margin: all } = companions(position)
      const contracts = new Set(positions.map(({ holding }) => holding)).size
      const part = spareOf(all, positions).div(contracts)
      return positions.map((each) => {
        const here = positions.filter(({ holding }) => holding === each.holding)
        return [each, priceAfterLosing(part, mark(each), here.map(exposure))]
      })
    },
    /** Contracts that are opened at a worse price would be liquidated at once, or nearly so. */
    worstOpening(position: Position, contracts: number): Decimal {
      const { leverage, contract } = position.holding
      const { reserve } = exposure({ ...position, contracts: position.contracts + contracts })
      return worstOpening(position.long, mark(position), exact(1).div(leverage), reserve).toDecimalPlaces(
        contract.priceScale,
      )
    },
    /** The price at which nothing is left of the margin. */
    collapsePrice(position: Position): Decimal {
      const { margin: all } = companions(position)
      return liquidationPrice(all, [{ ...exposure(position), reserve: nothing }])?.price ?? nothing
    },
  }
}
