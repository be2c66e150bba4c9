/*
 * Works out what members' contract positions are worth and how close they are to liquidation.
 * Balances come from the ledger and prices from the markets; the only state kept here is a cache
 * of converted mark prices. An isolated position answers for its losses with its own margin, while
 * cross positions share theirs and the free money. The risk methods therefore first gather that
 * group, then work out its spare margin, and derive prices or a verdict from it.
 */
import type { Pair } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import { toDecimal, zero } from '../../money/amounts'
import type { Ledger } from '../../money/journal'
import { advanced, contractFree } from '../../money/ledgerAccounts'
import type { Markets } from '../../markets'
import { liquidationPrice, priceAfterLosing, spareMargin, worstOpenPrice } from './liquidation'
import type { PriceLevel, PositionRisk } from './liquidation'
import { maintenanceRate, atLeastZero, profitOf } from './margin'
import { pairOf, sides } from './positions'
import type { PositionPairs, Position } from './positions'

export type Accounts = ReturnType<typeof createContractAccounts>

const sum = (amounts: Decimal[]) => amounts.reduce((total, amount) => total.plus(amount), zero)

export function createContractAccounts(
  ledger: Ledger,
  positionPairs: PositionPairs,
  { markPrice }: Pick<Markets, 'markPrice'>,
) {
  const marks = new Map<Pair, Decimal>()
  // Converts a price again only when it has changed, so callers get the same Decimal until then. A
  // pair without a mark price counts as 0.
  function mark({ positionPair }: Position): Decimal {
    const pair = pairOf(positionPair)
    const price = markPrice(pair) ?? 0
    const cached = marks.get(pair)
    if (cached?.toNumber() === price) return cached
    const changed = toDecimal(price)
    marks.set(pair, changed)
    return changed
  }
  const margin = ({ ledgerAccount }: Position): Decimal => ledger.balance(ledgerAccount, 'USDT')
  /** Negative when cross-margin losses exceed the realized gains. */
  const freeMoney = (member: number): Decimal =>
    ledger.balance(contractFree(member), 'USDT').plus(ledger.balance(advanced(member), 'USDT'))
  const profit = ({ isLong, contracts, openPrice, positionPair }: Position, price: Decimal): Decimal =>
    profitOf(isLong, contracts, openPrice, price, positionPair.contract)

  const openPositions = (member: number): Position[] =>
    positionPairs
      .ofMember(member)
      .flatMap(sides)
      .filter(({ contracts }) => contracts > 0)
  const crossPositions = (member: number): Position[] =>
    openPositions(member).filter(({ positionPair }) => positionPair.isCross)

  function spendable(member: number): Decimal {
    // Gains offset losses among the cross positions, but a net gain adds nothing. With 100 free,
    // results of 30 and -50 leave 80, while 50 and -30 leave 100.
    const lost = sum(crossPositions(member).map((position) => profit(position, mark(position))))
    return atLeastZero(freeMoney(member).plus(lost.isNegative() ? lost : 0))
  }

  // The reserve is a rate, not an amount: the maintenance rate for this number of contracts plus
  // the closing fee.
  const riskOf = ({ isLong, contracts, openPrice, positionPair: { contract } }: Position): PositionRisk => ({
    isLong,
    quantity: contract.size.times(contracts),
    openPrice,
    reserve: toDecimal(maintenanceRate(contract.tiers, contracts)).plus(contract.closeFee),
  })

  // A cross group holds open positions only, so it is empty when the member has none. An isolated
  // position is returned even without contracts.
  function marginGroup(position: Position): { positions: Position[]; margin: Decimal } {
    const { isCross, member } = position.positionPair
    if (!isCross) return { positions: [position], margin: margin(position) }
    const positions = crossPositions(member)
    return { positions, margin: sum(positions.map(margin)).plus(freeMoney(member)) }
  }
  const spareMarginOf = (margin: Decimal, positions: Position[], toRisk = riskOf): Decimal =>
    spareMargin(
      margin,
      positions.map((position) => ({ risk: toRisk(position), price: mark(position) })),
    )
  /** The mark price at which the shared margin is used up while all other prices stay the same. */
  function findLiquidation(position: Position, toRisk = riskOf): Decimal | undefined {
    const { positions, margin: sharedMargin } = marginGroup(position)
    // Other pairs count at their current mark price, and what they leave of the margin is what
    // this pair can lose. Both sides of the pair stay together because one price moves them both.
    const others = positions.filter(({ positionPair }) => positionPair !== position.positionPair)
    const sameContract = positions.filter(({ positionPair }) => positionPair === position.positionPair)
    const liquidation = liquidationPrice(
      spareMarginOf(sharedMargin, others, toRisk),
      sameContract.map(toRisk),
    )
    // With a position on the opposite side, only a move against the larger one is dangerous.
    return liquidation && liquidation.isRise !== position.isLong ? liquidation.price : undefined
  }

  return {
    mark,
    margin,
    freeMoney,
    profit,
    openPositions,
    crossPositions,
    spendable,
    /** Unrealized gains of cross-margin positions, minus what was already advanced on them. */
    unrealizedGains(member: number): Decimal {
      // The advanced balance is added because advances make it negative: gains of 30 and -10 with
      // a balance of -5 leave 15.
      const gained = sum(crossPositions(member).map((position) => profit(position, mark(position))))
      return atLeastZero(gained.plus(ledger.balance(advanced(member), 'USDT')))
    },
    liquidationPrice: (position: Position) => findLiquidation(position),
    // Setting the reserve to zero for the whole group moves the result from the point of
    // liquidation to the point where no margin is left.
    bankruptcyPrice: (position: Position) =>
      findLiquidation(position, (candidate) => ({ ...riskOf(candidate), reserve: zero })),
    mustLiquidate(position: Position, removedMargin = zero): boolean {
      const { positions, margin: sharedMargin } = marginGroup(position)
      // Reaching the limit is enough: with 5 to spare, removing 5 already means liquidation, and
      // with nothing removed a spare margin of 0 does.
      return !spareMarginOf(sharedMargin, positions).greaterThan(removedMargin)
    },
    /** At its level, a position has used up its part of the shared margin. No other price needs watching. */
    checkLevels(position: Position): [Position, PriceLevel | undefined][] {
      const { positions, margin: sharedMargin } = marginGroup(position)
      const pairCount = new Set(positions.map(({ positionPair }) => positionPair)).size
      // With 90 to spare over three pairs, each may lose 30. While no pair has lost that much, the
      // group can't have lost 90. An empty group divides by zero, but the list below is then empty
      // too.
      const part = spareMarginOf(sharedMargin, positions).div(pairCount)
      return positions.map((affected) => {
        const sameContract = positions.filter(({ positionPair }) => positionPair === affected.positionPair)
        return [affected, priceAfterLosing(part, mark(affected), sameContract.map(riskOf))]
      })
    },
    /** The worst opening price that doesn't lead to an almost immediate liquidation. */
    worstOpening(position: Position, contracts: number): Decimal {
      const { leverage, contract } = position.positionPair
      // The rate is taken for the size after opening, since a larger position can fall into
      // another tier: 30 contracts held and 20 more are rated as 50.
      const { reserve } = riskOf({ ...position, contracts: position.contracts + contracts })
      return worstOpenPrice(
        position.isLong,
        mark(position),
        toDecimal(1).div(leverage),
        reserve,
      ).toDecimalPlaces(contract.priceScale)
    },
  }
}
