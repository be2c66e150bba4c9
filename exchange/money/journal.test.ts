import { expect, test } from 'vitest'
import { handClock } from '../frame/clock'
import { balanceTooSmall, openJournal } from './journal'
import { free, held, house, outside } from './purses'

const [anna, ben] = [7, 8]

function journalOfTwo() {
  const clock = handClock(1_000)
  const journal = openJournal(clock)
  journal.move(outside.chains, free(anna), 'USDT', 100, { received: { kind: 'deposit' } })
  return { clock, journal }
}

test('nobody gives more than he has, and of several movements all or none happen', () => {
  const { journal } = journalOfTwo()
  expect(journal.move(free(anna), free(ben), 'USDT', '100.000000000000000001')).toBe(balanceTooSmall)
  const paid = { kind: 'sentToMember' } as const
  expect(
    journal.moveAll(
      [free(anna), held(anna, 'order 1'), 'USDT', 60, { paid }],
      [free(anna), free(ben), 'USDT', 40],
      [free(ben), house.fees, 'USDT', 41],
    ),
  ).toBe(balanceTooSmall)
  expect(journal.balance(free(anna), 'USDT').toNumber()).toBe(100)
  expect(journal.total(anna, 'held', 'USDT').toNumber()).toBe(0)
  expect(journal.bills(anna)).toHaveLength(1)
  expect(() => journal.move(free(ben), free(anna), 'USDT', -1)).toThrow()
})

test('the largest and the smallest amounts leave no crumb between the purses', () => {
  const { journal } = journalOfTwo()
  journal.move(outside.chains, free(anna), 'SHIB', '589000000000000.123456789')
  for (let part = 1; part < 50; part++)
    journal.move(free(anna), held(anna, part), 'SHIB', journal.balance(free(anna), 'SHIB').div(3))
  expect(Object.values(journal.sums()).map(String)).toEqual(['0', '0'])
  const owned = journal.balance(free(anna), 'SHIB').plus(journal.total(anna, 'held', 'SHIB'))
  expect(owned.toFixed()).toBe('589000000000000.123456789')
})

test('each side of a transfer reads its own bill', () => {
  const { clock, journal } = journalOfTwo()
  clock.turn(500)
  journal.moveAll(
    [free(anna), free(ben), 'USDT', 9, { received: { kind: 'receivedFromMember', partner: 'anna' } }],
    [free(anna), house.fees, 'USDT', 1],
  )
  expect(journal.bills(anna).map(({ kind, amount }) => [kind, amount.toNumber()])).toEqual([['deposit', 100]])
  expect(journal.bills(ben)).toMatchObject([
    { time: 1_500, account: 1, coin: 'USDT', kind: 'receivedFromMember', partner: 'anna' },
  ])
})
