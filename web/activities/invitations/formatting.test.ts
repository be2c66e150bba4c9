import { expect, test } from 'vitest'
import { cutAmount, maskAccount, shortLink } from './formatting'

test.each([
  ['ab*c*defg@example.com', 'abcd***@example.com'],
  ['ab@example.com', 'ab***@example.com'],
  ['138****0001', '138****0001'],
])('%s is shown as %s', (account, shown) => expect(maskAccount(account)).toBe(shown))

test('a long link keeps its ends', () => {
  expect(shortLink('https://tarvello.example/register?promotionCode=AB12CD')).toBe(
    'https://tarv...nCode=AB12CD',
  )
  expect(shortLink('https://a.example/r?c=1')).toBe('https://a.example/r?c=1')
})

test('amounts are cut, never rounded up', () => {
  expect(['2.987654329', '0', ''].map((amount) => cutAmount(amount, 8))).toEqual(['2.98765432', '0', '0'])
})
