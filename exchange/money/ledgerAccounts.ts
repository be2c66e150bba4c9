import { accounts } from '@common/records/wallets'
import type { AccountKind } from '@common/records/wallets'

export { accounts, type AccountKind }

type Kind = keyof typeof accountOf

const accountOf = {
  free: accounts.spot,
  held: accounts.spot,
  contract: accounts.contract,
  orderMargin: accounts.contract,
  margin: accounts.contract,
  earning: accounts.earn,
} as const

/** Never goes below zero. */
export interface MemberAccount {
  readonly name: string
  readonly member: number
  readonly kind: Kind
  readonly account: AccountKind
}
/** Accounts need no opening or closing. */
export type LedgerAccount = MemberAccount | { readonly name: string }

const ledgerAccount = (member: number, kind: Kind, name: string): MemberAccount => ({
  name,
  member,
  kind,
  account: accountOf[kind],
})
const singleAccount = (kind: Kind) => (member: number) => ledgerAccount(member, kind, `${member} ${kind}`)
/** One for each order, withdrawal or position. */
const accountFor = (kind: Kind) => (member: number, id: string | number) =>
  ledgerAccount(member, kind, `${member} ${kind} ${id}`)

/** Available spot coins. */
export const free = singleAccount('free')
/** Spot coins held by an order or a withdrawal. */
export const held = accountFor('held')

/** Available contract money. */
export const contractFree = singleAccount('contract')
/** The maximum cost of an open contract order. */
export const orderMargin = accountFor('orderMargin')
export const margin = accountFor('margin')

export const earning = accountFor('earning')

const ownerless = (name: string): LedgerAccount => ({ name })

export const house = {
  fees: ownerless('fees'),
  funding: ownerless('funding'),
  /** Receives the rest of liquidated positions, and covers their deficits. */
  insurance: ownerless('insurance'),
  /** Pays gifts, coupons and the income of earn products. */
  marketing: ownerless('marketing'),
  desk: ownerless('desk'),
}

/**
 * Losses of a member's cross-margin positions that the exchange has advanced against unrealized gains of
 * their others. Negative until those are realized.
 */
export const advanced = (member: number): LedgerAccount => ownerless(`${member} advanced`)

/** These balances are negative, so that all accounts of a coin add up to 0. */
export const outside = {
  chains: ownerless('chains'),
  /** The counterparty of all trades with non-members. */
  market: ownerless('market'),
}
