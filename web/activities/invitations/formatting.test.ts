/*
 * Checks how accounts, links and amounts are cut down for display.
 */
import { expect, test } from 'vitest'
import { truncateAmount, maskAccount, shortenLink } from './formatting'

// Stars already in a name do not use up its four visible characters.
test.each([
  ['ab*c*defg@example.com', 'abcd***@example.com'],
  ['ab@example.com', 'ab***@example.com'],
  ['138****0001', '138****0001'],
])('masks %s as %s', (account, shown) => expect(maskAccount(account)).toBe(shown))

test('shortens a long link in the middle', () => {
  expect(shortenLink('https://tarvello.example/register?promotionCode=AB12CD')).toBe(
    'https://tarv...nCode=AB12CD',
  )
  // At 23 characters it is under the limit of 24 and stays whole.
  expect(shortenLink('https://a.example/r?c=1')).toBe('https://a.example/r?c=1')
})

test('truncates amounts, and shows a missing one as 0', () => {
  expect(['2.987654329', '0', ''].map((amount) => truncateAmount(amount, 8))).toEqual([
    '2.98765432',
    '0',
    '0',
  ])
})
