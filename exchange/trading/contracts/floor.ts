/*
 * Builds the parts of contract trading around one clock, ledger and market source, and hands them
 * out as a single object. They are created in order of dependency, since each receives the earlier
 * ones it needs. The dealer and funding need each other, which the dealer's change callback
 * resolves. Contract terms and the members' amount units are held here in memory for as long as
 * the floor exists.
 */
import type { Pair } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import type { Clock } from '../../frame/clock'
import { exact } from '../../money/amounts'
import type { Journal } from '../../money/journal'
import type { Markets } from '../../markets'
import { contractAccounts } from './account'
import { openClosings } from './closings'
import { openDealer } from './dealer'
import { openFunding } from './funding'
import { openOrderBooks } from './orders'
import { openHoldings } from './positions'
import type { Contract } from './positions'
import { openSettlement } from './settlement'

export type Prices = Pick<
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
/**
 * Derived from the returned object, so a member added there becomes part of this type by itself.
 */
export type Floor = ReturnType<typeof openFloor>

/** Everything that trading in contracts needs, for all members together. */
export function openFloor(clock: Clock, ledger: Journal, markets: Prices, changed: (member: number) => void) {
  const holdings = openHoldings()
  const accounts = contractAccounts(ledger, holdings, markets)
  const books = openOrderBooks(clock)
  const closings = openClosings()
  const settlement = openSettlement(clock, ledger, accounts)
  const dealer = openDealer({
    clock,
    markets,
    accounts,
    books,
    closings,
    settlement,
    // Refers to funding, which is assigned only after the dealer exists, so the dealer must not
    // call this while it is being opened. The inner call reaches the parameter of openFloor, not
    // this method itself.
    changed(member) {
      if (accounts.held(member).length) funding.expect()
      changed(member)
    },
  })
  const funding = openFunding({ clock, markets, holdings, accounts, settlement, dealer })
  // Callers asking for the same pair share one Contract object.
  const contracts = new Map<Pair, Contract>()
  const units = new Map<number, AmountUnit>()

  /** The terms of a contract never change. */
  function contract(pair: Pair): Contract | undefined {
    const known = contracts.get(pair)
    const terms = known ?? markets.contractTerms(pair)
    // A pair without terms is not remembered, so the markets are asked again next time.
    if (known || !terms) return known
    // Terms and tiers are fixed at first use. Missing tiers become an empty list.
    const listed = { ...terms, share: exact(terms.shareNumber), tiers: markets.marginTiers(pair) ?? [] }
    contracts.set(pair, listed)
    return listed
  }

  return {
    clock,
    ledger,
    markets,
    holdings,
    accounts,
    books,
    closings,
    settlement,
    dealer,
    contract,
    /** By its id, as it is written in orders. */
    contractOf(id?: string): Contract | undefined {
      const pair = markets.contractPair(Number(id))
      return pair ? contract(pair) : undefined
    },
    spendable: accounts.spendable,
    /** A member has moved money into or out of his contract account. */
    onBalanceChange: dealer.onBalanceChange,
    // Members who have set no unit get 1.
    unitOf: (member: number): AmountUnit => units.get(member) ?? 1,
    setUnit: (member: number, unit: AmountUnit) => void units.set(member, unit),
  }
}
