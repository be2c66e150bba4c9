import { marketsForTests } from '../markets/testing'
import { couponsArea } from '../money/coupons'
import { openJournal } from '../money/journal'
import { free, outside } from '../money/purses'

/** Markets, a journal and coupons on a frame without a network; the areas on top are the test's own. */
export function moneyForTests() {
  const test = marketsForTests()
  const journal = openJournal(test.clock)
  return {
    ...test,
    journal,
    coupons: couponsArea(test.frame),
    give: (member: number, coin: string, amount: number) =>
      void journal.move(outside.chains, free(member), coin, amount, { received: { kind: 'deposit' } }),
    /** What a member can spend, and what is held for him. */
    owns: (member: number, coin: string): [string, string] => [
      journal.balance(free(member), coin).toFixed(),
      journal.total(member, 'held', coin).toFixed(),
    ],
  }
}
