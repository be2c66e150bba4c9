/*
 * Checks the ledger's promises with two members: a call moves all of its money or none, amounts
 * stay exact, and bills arise only for the sides that were given a reason. Each test starts with a
 * fresh ledger in which one member has deposited 100 USDT.
 */
import { expect, test } from 'vitest'
import { manualClock } from '../core/clock'
import { balanceTooSmall, createLedger } from './journal'
import { free, held, house, outside } from './ledgerAccounts'

const [anna, ben] = [7, 8]

function journalOfTwo() {
  const clock = manualClock(1_000)
  const ledger = createLedger(clock)
  ledger.move(outside.chains, free(anna), 'USDT', 100, { received: { kind: 'deposit' } })
  return { clock, ledger }
}

test('refuses to overdraw an account, and rolls back all movements of the call', () => {
  const { ledger } = journalOfTwo()
  // Passed as a string, since a JavaScript number would round this to exactly 100 and the move
  // would succeed.
  expect(ledger.move(free(anna), free(ben), 'USDT', '100.000000000000000001')).toBe(balanceTooSmall)
  const paid = { kind: 'sentToMember' } as const
  // The first two movements use up the 100. The third asks for 41 where only 40 have arrived, so
  // the earlier ones must be undone.
  expect(
    ledger.moveAll(
      [free(anna), held(anna, 'order 1'), 'USDT', 60, { paid }],
      [free(anna), free(ben), 'USDT', 40],
      [free(ben), house.fees, 'USDT', 41],
    ),
  ).toBe(balanceTooSmall)
  expect(ledger.balance(free(anna), 'USDT').toNumber()).toBe(100)
  expect(ledger.total(anna, 'held', 'USDT').toNumber()).toBe(0)
  // Only the deposit's bill: the `paid` reason of the undone movement has left none.
  expect(ledger.bills(anna)).toHaveLength(1)
  // A negative amount is a mistake of the caller, so it throws instead of returning a refusal.
  expect(() => ledger.move(free(ben), free(anna), 'USDT', -1)).toThrow()
})

test('keeps very large and very small amounts exact', () => {
  const { ledger } = journalOfTwo()
  ledger.move(outside.chains, free(anna), 'SHIB', '589000000000000.123456789')
  // Moves a third of what is left 49 times, each into an account of its own, so that rounding
  // would show up in the sum.
  for (let part = 1; part < 50; part++)
    ledger.move(free(anna), held(anna, part), 'SHIB', ledger.balance(free(anna), 'SHIB').div(3))
  // One sum for each coin, USDT and SHIB.
  expect(Object.values(ledger.sums()).map(String)).toEqual(['0', '0'])
  const owned = ledger.balance(free(anna), 'SHIB').plus(ledger.total(anna, 'held', 'SHIB'))
  expect(owned.toFixed()).toBe('589000000000000.123456789')
})

test('writes separate bills for both sides of a transfer', () => {
  const { clock, ledger } = journalOfTwo()
  clock.advance(500)
  ledger.moveAll(
    [free(anna), free(ben), 'USDT', 9, { received: { kind: 'receivedFromMember', partner: 'anna' } }],
    [free(anna), house.fees, 'USDT', 1],
  )
  // Neither movement gave a `paid` reason, so the payer has no bill for the 10 USDT that left.
  expect(ledger.bills(anna).map(({ kind, amount }) => [kind, amount.toNumber()])).toEqual([['deposit', 100]])
  expect(ledger.bills(ben)).toMatchObject([
    { time: 1_500, account: 1, coin: 'USDT', kind: 'receivedFromMember', partner: 'anna' },
  ])
})
