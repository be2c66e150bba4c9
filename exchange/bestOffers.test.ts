/*
 * Checks that `cardOf` still returns the card a member already had after another one of the same
 * pay type is added.
 */
import { expect, test } from 'vitest'
import { bestOffers } from './bestOffers'
import { c2cForTests } from './c2c/testing'

test('a card that was just added is not the one that the desks pay', () => {
  const { anna, c2c } = c2cForTests()
  const market = bestOffers(c2c)
  const known = market.cardOf(anna)
  expect(known).toBeDefined()
  const added = {
    owner: anna.user.id,
    payType: 1,
    currency: 'CNY',
    holder: 'A',
    number: '6222',
    bank: 'B',
  } as const
  c2c.paymentMethods.add(added)
  expect(market.cardOf(anna)).toEqual(known)
})
