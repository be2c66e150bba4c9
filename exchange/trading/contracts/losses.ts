import { Decimal } from 'decimal.js'
import { exact, nothing } from '../../money/amounts'
import type { Journal, Movement } from '../../money/journal'
import { advanced, contractFree, house } from '../../money/purses'
import type { Purse } from '../../money/purses'
import type { Accounts } from './account'
import { orNothing, smaller } from './margin'
import type { Position } from './positions'

/** All of it is USDT. */
export function contractMoney(ledger: Journal) {
  return {
    balance: (purse: Purse): Decimal => ledger.balance(purse, 'USDT'),
    move(...movements: [Purse, Purse, Decimal, Movement[4]?][]): void {
      const refused = ledger.moveAll(
        ...movements.map(([from, to, amount, reason]): Movement => [from, to, 'USDT', amount, reason]),
      )
      if (refused) throw new Error('a trade was settled with money that is not there')
    },
  }
}

/** Who pays what positions lose. */
export function openLosses({ balance, move }: ReturnType<typeof contractMoney>, accounts: Accounts) {
  /**
   * Takes a loss or a fee from the margin of what was closed. Crossed positions answer for each other: next comes free
   * money, then the margins of all of them alike, then what they have gained. The insurance pays what the member
   * doesn't have. Says what he has paid.
   */
  function charge({ holding, purse }: Position, to: Purse, amount: Decimal, kept = nothing): Decimal {
    const { crossed, member } = holding
    let owed = amount
    function take(from: Purse, max: Decimal): void {
      const part = smaller(owed, max)
      if (part.isZero()) return
      move([from, to, part])
      owed = owed.minus(part)
    }
    take(purse, orNothing(balance(purse).minus(kept)))
    if (crossed) {
      take(contractFree(member), balance(contractFree(member)))
      const margins = accounts.crossed(member).map((each) => each.purse)
      const all = margins.reduce((sum, each) => sum.plus(balance(each)), nothing)
      const part = all.greaterThan(owed) ? owed.div(all) : exact(1)
      for (const each of margins) take(each, balance(each).times(part).toDecimalPlaces(8, Decimal.ROUND_UP))
      take(advanced(member), accounts.gainsToCome(member))
    } else take(purse, balance(purse))
    const paid = amount.minus(owed)
    take(house.insurance, owed)
    return paid
  }

  /**
   * What was advanced comes back with the next free money. Once no position is left that could bring it, the insurance
   * bears the rest, and this says how much that is.
   */
  function repay(member: number): Decimal {
    const debt = balance(advanced(member)).negated()
    if (debt.isZero()) return nothing
    const back = smaller(debt, balance(contractFree(member)))
    const borne = accounts.crossed(member).length ? nothing : debt.minus(back)
    move([contractFree(member), advanced(member), back], [house.insurance, advanced(member), borne])
    return borne
  }

  return { charge, repay }
}
