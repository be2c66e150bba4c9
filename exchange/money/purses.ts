import { accounts } from '@common/records/wallets'
import type { AccountKind } from '@common/records/wallets'

export { accounts, type AccountKind }

type Kind = keyof typeof accountOf

/** What each kind of purse belongs to. */
const accountOf = {
  free: accounts.spot,
  held: accounts.spot,
  contract: accounts.contract,
  orderMargin: accounts.contract,
  margin: accounts.contract,
  earning: accounts.earn,
} as const

/** A member's purse. It never holds less than nothing. */
export interface MemberPurse {
  readonly name: string
  readonly member: number
  readonly kind: Kind
  readonly account: AccountKind
}
/** A place where money can be. Nothing has to be opened or closed: an empty purse costs nothing. */
export type Purse = MemberPurse | { readonly name: string }

const purse = (member: number, kind: Kind, name: string): MemberPurse => ({
  name,
  member,
  kind,
  account: accountOf[kind],
})
const purseOf = (kind: Kind) => (member: number) => purse(member, kind, `${member} ${kind}`)
/** One for each order, withdrawal, position: `what` names it among all that the member has of this kind. */
const purseFor = (kind: Kind) => (member: number, what: string | number) =>
  purse(member, kind, `${member} ${kind} ${what}`)

/** Spot coins that can be spent. */
export const free = purseOf('free')
/** Spot coins that an order or a withdrawal holds. */
export const held = purseFor('held')

/** Contract money that can be spent, and moved back to the spot account. */
export const contractFree = purseOf('contract')
/** What an open contract order may cost. */
export const orderMargin = purseFor('orderMargin')
/** The margin of one side of a position. */
export const margin = purseFor('margin')

/** What lies in an earn product. */
export const earning = purseFor('earning')

const ownerless = (name: string): Purse => ({ name })

/** The exchange's own purses. */
export const house = {
  fees: ownerless('fees'),
  /** Between those who pay funding and those who get it. */
  funding: ownerless('funding'),
  /** Takes what a liquidation leaves, and pays what it lacks. */
  insurance: ownerless('insurance'),
  /** Pays gifts, coupons and the income of earn products. */
  marketing: ownerless('marketing'),
  /** Buys coins from members and sells them at a fixed price. */
  desk: ownerless('desk'),
}

/**
 * Losses of a member's crossed positions that the exchange has paid, since others of them have gained as much: it is
 * missing there until these bring it.
 */
export const advanced = (member: number): Purse => ownerless(`${member} advanced`)

/** The rest of the world. What it has given is missing there: all purses together hold nothing, in every coin. */
export const outside = {
  /** Deposits come from there, withdrawals go there. */
  chains: ownerless('chains'),
  /** Everybody who trades and isn't a member here: the other side of each trade. */
  market: ownerless('market'),
}
