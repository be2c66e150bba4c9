/*
 * Drives the limit helper with one mutable terms object: the test writes price and amount into it,
 * runs the fit, and reads back both limits along with whether each counts as filled in by the
 * helper.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { newTerms } from './terms'
import { useLimits } from './useLimits'

const none = createDecimal(0)
const room = { least: createDecimal(100), most: createDecimal(1000), rates: { least: none, most: none } }

test('limits follow price and amount, and stay as somebody has typed them until one of these changes', () => {
  const terms = { ...newTerms }
  const { fit, isFilled } = useLimits(terms, () => room)
  const limits = () => [terms.least, terms.most, isFilled('least'), isFilled('most')]
  fit()
  expect(limits()).toEqual(['', '', false, false])
  // 7 × 100 gives 700 as the upper limit, while the lower one stays empty because it is named as
  // the field being typed.
  Object.assign(terms, { price: '7', amount: '100' })
  fit('least')
  expect(limits()).toEqual(['', '700', false, true])
  Object.assign(terms, { least: '200', most: '300' })
  fit()
  expect(limits()).toEqual(['200', '300', false, false])
  terms.amount = '50'
  fit()
  expect(limits()).toEqual(['100', '350', true, true])
})
