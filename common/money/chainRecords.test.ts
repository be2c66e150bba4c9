/*
 * Checks the texts for deposits and withdrawals on a chain: the steps reached for each status,
 * exact amounts, and the facts of the details page with their order and their placeholders.
 */
import { expect, test } from 'vitest'
import { money } from '../texts/en/money'
import { setDictionary } from '../texts/translate'
import type { DepositRecord, WithdrawalRecord } from '../records/wallets'
import { amountText, factsOf, stepsOf, type ChainKind } from './chainRecords'

// Reached steps stand before the bar, the others behind it. An empty text means no steps at all,
// as for records that ended well or badly. Status 9 is unknown, so its steps are listed with none
// reached.
test.each<[ChainKind, number, string]>([
  ['deposit', -1, ''],
  ['deposit', 0, 'rechargeApplication didNotArrive | transferIn'],
  ['deposit', 1, ''],
  ['withdrawal', -1, ''],
  ['withdrawal', 0, 'withdrawApplication chulxinx | beingProcessed transferOut'],
  ['withdrawal', 1, 'withdrawApplication chulxinx beingProcessed | transferOut'],
  ['withdrawal', 2, ''],
  ['withdrawal', 3, ''],
  ['withdrawal', 4, 'withdrawApplication chulxinx yiquxiao |'],
  ['withdrawal', 9, '| withdrawApplication chulxinx beingProcessed transferOut'],
])('returns the steps of a %s with status %i: %s', (kind, status, expected) => {
  const steps = stepsOf(kind, { status: status as 0 })
  const texts = (isReached: boolean) =>
    steps.filter((step) => step.isReached === isReached).map(({ text }) => text)
  expect(steps.length ? [...texts(true), '|', ...texts(false)].join(' ') : '').toBe(expected)
})

test('keeps all digits of an amount', () => {
  // A number can't hold this many digits, so the amount has to stay text all the way.
  expect(amountText('deposit', { money: '1234567.000000000000000001' })).toBe('+1,234,567.000000000000000001')
  // JavaScript writes this number as "1e-7"; the user should see plain decimals.
  expect(amountText('withdrawal', { money: 1e-7 })).toBe('-0.0000001')
})

test('shows the reason of a rejected withdrawal, and dashes for missing values', () => {
  setDictionary(() => money)
  // Hash, received sum and time are left out on purpose: the first two show "--", the time a
  // single "-".
  const entry = {
    coinUnit: 'BTC',
    status: -1,
    reason: 'Risk',
    address: 'bc1',
    fee: 0.0001,
  } as WithdrawalRecord
  const facts = factsOf('withdrawal', entry).map(({ name, value }) => `${name}: ${value}`)
  expect(facts[0]).toBe('Reason: Risk')
  expect(facts).toContain('Status: Rejected')
  expect(facts).toContain('Transaction hash: --')
  expect(facts).toContain('Network fee: 0.0001 BTC')
  expect(facts).toContain('You receive: -- BTC')
  expect(facts.at(-1)).toBe('Time: -')
})

// Just a pending deposit begins with the expected time; with status 1 it has arrived, and the type
// comes first again.
test.each([
  [0, 'Expected within: 12 min'],
  [1, 'Type: On-chain deposit'],
] as const)('begins the details of a deposit with status %i with "%s"', (status, first) => {
  setDictionary(() => money)
  const [fact] = factsOf('deposit', { coinUnit: 'BTC', status, arrival: '12' } as DepositRecord)
  expect(`${fact?.name}: ${fact?.value}`).toBe(first)
})
