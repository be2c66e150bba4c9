/*
 * Checks how withEntry builds the list of searched pairs and how readHistory takes it back from
 * its stored text. Entries count as the same only if both symbol and market agree.
 */
import { expect, test } from 'vitest'
import type { ChosenSymbol } from '../search/searchSymbol'
import { readHistory, withEntry } from './history'

const entry = (symbol: string, type: ChosenSymbol['type'] = 'spot'): ChosenSymbol => ({
  symbol,
  type,
  priceScale: 2,
})
const names = (history: ChosenSymbol[]) => history.map(({ symbol, type }) => `${symbol} ${type}`)

test('a pair that is found again moves to the front, once for each of its markets', () => {
  const opened = [entry('A/USDT'), entry('B/USDT'), entry('A/USDT', 'contract'), entry('A/USDT')]
  // Before the last step the list is A contract, B spot, A spot. Adding A spot again takes out the
  // old one at the end and leaves the contract entry alone.
  const history = opened.reduce<ChosenSymbol[]>((before, next) => withEntry(before, next), [])
  expect(names(history)).toEqual(['A/USDT spot', 'A/USDT contract', 'B/USDT spot'])
})

test('the 21st pair pushes out the oldest', () => {
  const full = Array.from({ length: 20 }, (_, place) => entry(`${place}/USDT`))
  const history = withEntry(full, entry('NEW/USDT'))
  expect([history.length, history[0]?.symbol, history.at(-1)?.symbol]).toEqual([20, 'NEW/USDT', '18/USDT'])
  // Reading cuts as well: of 21 stored entries the last is dropped.
  expect(readHistory(JSON.stringify([...full, entry('20/USDT')]))).toEqual(full)
})

test.each(['', 'half a li', '{}', 'null', '[null, 1, {"symbol": 1, "type": "spot"}]'])(
  'a stored text "%s" is no history',
  (text) => expect(readHistory(text)).toEqual([]),
)
