/*
 * Checks the choice of the first interval and the limits of the toolbar, where a refused change
 * returns a reason instead of a list.
 */
import { expect, test } from 'vitest'
import { chooseStartInterval, toggleInterval } from './intervals'

test('starts with the stored interval, or else with the default one', () => {
  // An empty text and '2D' are both missing from `intervalList`, so the default replaces them.
  expect(['', '1W', '2D'].map((stored) => chooseStartInterval(stored, '15'))).toEqual(['15', '1W', '15'])
})

test.each([
  ['removes one of five', ['1', '15', '60', '4H', '1D'], '15', ['1', '60', '4H', '1D']],
  ['refuses a sixth', ['1', '15', '60', '4H', '1D'], '5', 'tooMany'],
  ['adds a fourth to three', ['1', '15', '60'], '5', ['1', '15', '60', '5']],
  ['keeps at least three', ['1', '15', '60'], '15', 'tooFew'],
])('toggles an interval: %s', (_, bar, interval, next) => {
  expect(toggleInterval(bar, interval)).toEqual(next)
})
