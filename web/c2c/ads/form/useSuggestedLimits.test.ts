/*
 * Plays a member filling in the form: the test writes fields straight into the shared terms, calls
 * the update as the form would, and compares both limits and their suggested marks.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { newTerms } from './terms'
import { useSuggestedLimits } from './useSuggestedLimits'

const none = createDecimal(0)
const adLimits = {
  minOrder: createDecimal(100),
  maxOrder: createDecimal(1000),
  rates: { min: none, max: none },
}

test('keeps typed limits until price or amount change', () => {
  const terms = { ...newTerms }
  const { update, isSuggested } = useSuggestedLimits(terms, () => adLimits)
  const state = () => [terms.minOrder, terms.maxOrder, isSuggested('minOrder'), isSuggested('maxOrder')]
  update()
  expect(state()).toEqual(['', '', false, false])
  Object.assign(terms, { price: '7', amount: '100' })
  update('minOrder')
  expect(state()).toEqual(['', '700', false, true])
  // Typed limits survive the next update, since price and amount are as before.
  Object.assign(terms, { minOrder: '200', maxOrder: '300' })
  update()
  expect(state()).toEqual(['200', '300', false, false])
  // The new amount overwrites both typed limits: 7 × 50 = 350 is the upper one.
  terms.amount = '50'
  update()
  expect(state()).toEqual(['100', '350', true, true])
})
