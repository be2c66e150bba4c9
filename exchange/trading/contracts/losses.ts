/*
 * Decides who pays when a position loses money. A charge is taken from one source after another
 * until nothing is owed, with the insurance fund last. With cross margin, part of it may be
 * advanced against unrealized gains; that leaves a negative balance in the member's advanced
 * account, which repay later settles from free money.
 */
import { Decimal } from 'decimal.js'
import { toDecimal, zero } from '../../money/amounts'
import type { Ledger, Movement } from '../../money/journal'
import { advanced, contractFree, house } from '../../money/ledgerAccounts'
import type { LedgerAccount } from '../../money/ledgerAccounts'
import type { Accounts } from './account'
import { atLeastZero, minOf } from './margin'
import type { Position } from './positions'

export function usdtLedger(ledger: Ledger) {
  return {
    balance: (ledgerAccount: LedgerAccount): Decimal => ledger.balance(ledgerAccount, 'USDT'),
    move(...movements: [LedgerAccount, LedgerAccount, Decimal, Movement[4]?][]): void {
      const refused = ledger.moveAll(
        ...movements.map(([from, to, amount, reason]): Movement => [from, to, 'USDT', amount, reason]),
      )
      // Callers work out amounts from balances, so a refusal here means broken accounting and is
      // thrown, not returned.
      if (refused) throw new Error('a trade was settled with money that is not there')
    },
  }
}

export function createLosses({ balance, move }: ReturnType<typeof usdtLedger>, accounts: Accounts) {
  /**
   * The closed margin pays first; with cross margin, free money follows, then all margins proportionally,
   * then unrealized gains. The insurance fund covers the rest. Returns what the member has paid.
   */
  function charge(
    { positionPair, ledgerAccount }: Position,
    to: LedgerAccount,
    amount: Decimal,
    keptMargin = zero,
  ): Decimal {
    const { isCross, member } = positionPair
    let owed = amount
    // Takes at most max and lowers what is owed, so later sources see only the rest.
    function take(from: LedgerAccount, max: Decimal): void {
      const part = minOf(owed, max)
      if (part.isZero()) return
      move([from, to, part])
      owed = owed.minus(part)
    }
    // With 10 in the margin and 6 to keep, only 4 are available at this step.
    take(ledgerAccount, atLeastZero(balance(ledgerAccount).minus(keptMargin)))
    // Isolated margin has no other money of the member to draw on, so its last step takes even the
    // kept margin.
    if (isCross) {
      take(contractFree(member), balance(contractFree(member)))
      const margins = accounts.crossPositions(member).map((position) => position.ledgerAccount)
      const total = margins.reduce((sum, margin) => sum.plus(balance(margin)), zero)
      // Margins of 30 and 10 with 8 owed give a part of 0.2, so they pay 6 and 2.
      const part = total.greaterThan(owed) ? owed.div(total) : toDecimal(1)
      // Rounding up prevents a remainder: 1 owed by three margins of 1 takes 0.33333334 twice, and
      // the last pays just the 0.33333332 still owed.
      for (const margin of margins)
        take(margin, balance(margin).times(part).toDecimalPlaces(8, Decimal.ROUND_UP))
      take(advanced(member), accounts.unrealizedGains(member))
    } else take(ledgerAccount, balance(ledgerAccount))
    // Computed before the insurance fund pays, so its share is not counted as the member's.
    const paid = amount.minus(owed)
    take(house.insurance, owed)
    return paid
  }

  /**
   * Repays advanced losses from free money. Without a cross-margin position left, the insurance fund covers
   * the rest. Returns that part.
   */
  function repay(member: number): Decimal {
    const debt = balance(advanced(member)).negated()
    if (debt.isZero()) return zero
    const repaid = minOf(debt, balance(contractFree(member)))
    // With a debt of 5 and 3 free, 3 are repaid. The other 2 stay as debt while a cross-margin
    // position is open.
    const insured = accounts.crossPositions(member).length ? zero : debt.minus(repaid)
    move([contractFree(member), advanced(member), repaid], [house.insurance, advanced(member), insured])
    return insured
  }

  return { charge, repay }
}
