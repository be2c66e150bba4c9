/*
 * Assembles the contract market from its parts and hands them out as one object. Positions, orders
 * and closed positions each have one store here, shared by the accounts, the settlement, the
 * engine and the funding. The engine reports every member whose state has changed, which also
 * keeps funding scheduled while that member has open positions. Contract terms and the members'
 * chosen units are held in memory.
 */
import type { Pair } from '@common/records/markets'
import { type AmountUnit, contractsUnit } from '@common/records/orders'
import type { Clock } from '../../core/clock'
import { toDecimal } from '../../money/amounts'
import type { Ledger } from '../../money/journal'
import type { Markets } from '../../markets'
import { createContractAccounts } from './account'
import { createClosedPositions } from './closedPositions'
import { createMatchingEngine } from './matchingEngine'
import { createFunding } from './funding'
import { createOrderStore } from './orders'
import { createPositionPairs } from './positions'
import type { Contract, PositionPair } from './positions'
import { createSettlement } from './settlement'

export type MarketData = Pick<
  Markets,
  | 'contractTerms'
  | 'marginTiers'
  | 'lastPrice'
  | 'markPrice'
  | 'fundingRate'
  | 'isOpen'
  | 'orders'
  | 'joinBook'
  | 'watch'
  | 'contractPair'
>
export type ContractMarket = ReturnType<typeof createContractMarket>

export function createContractMarket(
  clock: Clock,
  ledger: Ledger,
  markets: MarketData,
  onChange: (member: number) => void,
) {
  const positionPairs = createPositionPairs()
  const accounts = createContractAccounts(ledger, positionPairs, markets)
  const orderStore = createOrderStore(clock)
  const closedPositions = createClosedPositions()
  const settlement = createSettlement(clock, ledger, accounts)
  const engine = createMatchingEngine({
    clock,
    markets,
    accounts,
    orderStore,
    closedPositions,
    settlement,
    // Engine and funding need each other. This callback reads funding only when it runs, so the
    // engine must not call it before funding has been created below.
    onChange(member) {
      if (accounts.openPositions(member).length) funding.schedule()
      onChange(member)
    },
  })
  const funding = createFunding({ clock, markets, positionPairs, accounts, settlement, engine })
  const contracts = new Map<Pair, Contract>()
  const units = new Map<number, AmountUnit>()

  // Terms are read from the markets once and then kept, so later changes there don't show, and
  // every caller gets the same object. An unknown pair gives undefined and isn't remembered, so it
  // is looked up again next time.
  function contract(pair: Pair): Contract | undefined {
    const cached = contracts.get(pair)
    const terms = cached ?? markets.contractTerms(pair)
    if (cached || !terms) return cached
    const listed = {
      ...terms,
      size: toDecimal(terms.shareNumber),
      tiers: markets.marginTiers(pair) ?? [],
    }
    contracts.set(pair, listed)
    return listed
  }

  return {
    clock,
    ledger,
    markets,
    positionPairs,
    accounts,
    orderStore,
    closedPositions,
    settlement,
    engine,
    contract,
    // The id comes as text; a missing one becomes NaN in the lookup.
    contractById(id?: string): Contract | undefined {
      const pair = markets.contractPair(Number(id))
      return pair ? contract(pair) : undefined
    },
    spendable: accounts.spendable,
    onBalanceChange: engine.onBalanceChange,
    /** Trial positions are always in contracts. */
    unitOf: ({ isTrial, member }: Pick<PositionPair, 'isTrial' | 'member'>): AmountUnit =>
      isTrial ? contractsUnit : (units.get(member) ?? contractsUnit),
    // Replaces the member's earlier choice. Until one is made, amounts are in contracts.
    setUnit: (member: number, unit: AmountUnit) => void units.set(member, unit),
  }
}
