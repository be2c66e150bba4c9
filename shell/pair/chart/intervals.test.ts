import { expect, test } from 'vitest'
import { startInterval, toggleInterval } from './intervals'

test('a chart starts as charts were left, and at first with its own interval', () => {
  expect(['', '1W', '2D'].map((stored) => startInterval(stored, '15'))).toEqual(['15', '1W', '15'])
})

test.each([
  ['five may lose one', ['1', '15', '60', '4H', '1D'], '15', ['1', '60', '4H', '1D']],
  ['five take no sixth', ['1', '15', '60', '4H', '1D'], '5', 'most'],
  ['three take a fourth', ['1', '15', '60'], '5', ['1', '15', '60', '5']],
  ['three must stay', ['1', '15', '60'], '15', 'fewest'],
])('%s', (_, bar, interval, next) => {
  expect(toggleInterval(bar, interval)).toEqual(next)
})
