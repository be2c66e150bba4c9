/*
 * Checks that a newly added card doesn't replace the one that `cardOf` chose before.
 */
import { expect, test } from 'vitest'
import { createMembersMarket } from './membersMarket'
import { c2cForTests } from './c2c/testing'

test('never pays desk sales to a card that was just added', () => {
  const { anna, c2c } = c2cForTests()
  const market = createMembersMarket(c2c)
  const oldest = market.cardOf(anna)
  expect(oldest).toBeDefined()
  // Has pay type 1, the one that `cardOf` looks for, so it is a real candidate.
  const added = {
    owner: anna.user.id,
    payType: 1,
    currency: 'CNY',
    holder: 'A',
    number: '6222',
    bank: 'B',
  } as const
  c2c.paymentMethods.add(added)
  expect(market.cardOf(anna)).toEqual(oldest)
})
