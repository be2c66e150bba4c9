import type { Pair } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'
import type { Journal } from '../../money/journal'
import { advanced, contractFree } from '../../money/purses'
import type { Markets } from '../../markets'
import { liquidationPrice, priceAfterLosing, spare, worstOpening } from './liquidation'
import type { Danger, Exposure } from './liquidation'
import { maintenanceRate, orNothing, profitOf } from './margin'
import { pairOf, sides } from './positions'
import type { Holdings, Position } from './positions'

export type Accounts = ReturnType<typeof contractAccounts>

const sum = (amounts: Decimal[]) => amounts.reduce((total, amount) => total.plus(amount), nothing)

/** What the members' contract accounts are worth at this moment, and how far they are from a liquidation. */
export function contractAccounts(
  ledger: Journal,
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
  const margin = ({ purse }: Position): Decimal => ledger.balance(purse, 'USDT')
  /** Less than nothing where crossed positions have lost what others of them have gained and not brought yet. */
  const free = (member: number): Decimal =>
    ledger.balance(contractFree(member), 'USDT').plus(ledger.balance(advanced(member), 'USDT'))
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
    return orNothing(free(member).plus(lost.isNegative() ? lost : 0))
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
  const spareOf = (all: Decimal, positions: Position[], risk = exposure): Decimal =>
    spare(
      all,
      positions.map((position) => ({ of: risk(position), price: mark(position) })),
    )
  /** The mark price of a position at which nothing more can be lost, as long as all other prices stand. */
  function dangerOf(position: Position, risk = exposure): Decimal | undefined {
    const { positions, margin: all } = companions(position)
    const others = positions.filter(({ holding }) => holding !== position.holding)
    const here = positions.filter(({ holding }) => holding === position.holding)
    const danger = liquidationPrice(spareOf(all, others, risk), here.map(risk))
    // With its opposite beside it, it is only in danger when the price moves against it.
    return danger && danger.rises !== position.long ? danger.price : undefined
  }

  return {
    mark,
    margin,
    free,
    profit,
    held,
    crossed,
    spendable,
    /** What crossed positions have gained together and not brought yet, beyond what was advanced on it. */
    gainsToCome(member: number): Decimal {
      const gained = sum(crossed(member).map((position) => profit(position, mark(position))))
      return orNothing(gained.plus(ledger.balance(advanced(member), 'USDT')))
    },
    /** The mark price at which a position is liquidated. */
    liquidationPrice: (position: Position) => dangerOf(position),
    /** The one at which nothing is left of its margin. */
    bankruptcyPrice: (position: Position) =>
      dangerOf(position, (each) => ({ ...exposure(each), reserve: nothing })),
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
  }
}
