/*
 * Checks that a search word loses trailing signs and invisible characters, and that full-width
 * letters become ordinary ones.
 */
import { expect, test } from 'vitest'
import { filterCode } from './searchWord'

test('removes trailing spaces and punctuation from a search word', () => {
  expect(filterCode('BTC!!  ')).toBe('BTC')
  expect(filterCode('以太坊。')).toBe('以太坊')
  expect(filterCode('ＢＴＣ\u200b')).toBe('BTC')
})
