import type { Pair } from '@common/records/markets'
import { type AmountUnit, contractsUnit } from '@common/records/orders'
import type { Clock } from '../../core/clock'
import { toDecimal } from '../../money/amounts'
import type { Ledger } from '../../money/journal'
import type { Markets } from '../../markets'
import { openContractAccounts } from './account'
import { openClosedPositions } from './closedPositions'
import { openMatchingEngine } from './matchingEngine'
import { openFunding } from './funding'
import { openOrderBooks } from './orders'
import { openPositionPairs } from './positions'
import type { Contract, PositionPair } from './positions'
import { openSettlement } from './settlement'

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
export type ContractMarket = ReturnType<typeof openContractMarket>

export function openContractMarket(
  clock: Clock,
  ledger: Ledger,
  markets: MarketData,
  onChange: (member: number) => void,
) {
  const positionPairs = openPositionPairs()
  const accounts = openContractAccounts(ledger, positionPairs, markets)
  const books = openOrderBooks(clock)
  const closedPositions = openClosedPositions()
  const settlement = openSettlement(clock, ledger, accounts)
  const engine = openMatchingEngine({
    clock,
    markets,
    accounts,
    books,
    closedPositions,
    settlement,
    onChange(member) {
      if (accounts.openPositions(member).length) funding.schedule()
      onChange(member)
    },
  })
  const funding = openFunding({ clock, markets, positionPairs, accounts, settlement, engine })
  const contracts = new Map<Pair, Contract>()
  const units = new Map<number, AmountUnit>()

  function contract(pair: Pair): Contract | undefined {
    const cached = contracts.get(pair)
    const terms = cached ?? markets.contractTerms(pair)
    if (cached || !terms) return cached
    const listed = { ...terms, share: toDecimal(terms.shareNumber), tiers: markets.marginTiers(pair) ?? [] }
    contracts.set(pair, listed)
    return listed
  }

  return {
    clock,
    ledger,
    markets,
    positionPairs,
    accounts,
    books,
    closedPositions,
    settlement,
    engine,
    contract,
    contractById(id?: string): Contract | undefined {
      const pair = markets.contractPair(Number(id))
      return pair ? contract(pair) : undefined
    },
    spendable: accounts.spendable,
    onBalanceChange: engine.onBalanceChange,
    /** Trial positions are always in contracts. */
    unitOf: ({ isTrial, member }: Pick<PositionPair, 'isTrial' | 'member'>): AmountUnit =>
      isTrial ? contractsUnit : (units.get(member) ?? contractsUnit),
    setUnit: (member: number, unit: AmountUnit) => void units.set(member, unit),
  }
}
