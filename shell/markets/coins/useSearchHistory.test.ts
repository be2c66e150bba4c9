/*
 * Checks the search history without a page or device storage: withEntry on plain lists, and
 * parseHistory on texts that may be damaged.
 */
import { expect, test } from 'vitest'
import type { SelectedPair } from '../search/searchSymbol'
import { parseHistory, withEntry } from './useSearchHistory'

const entry = (symbol: string, type: SelectedPair['type'] = 'spot'): SelectedPair => ({
  symbol,
  type,
  priceScale: 2,
})
const format = (history: SelectedPair[]) => history.map(({ symbol, type }) => `${symbol} ${type}`)

test('moves a pair to the front when it is opened again, separately for each market', () => {
  const opened = [entry('A/USDT'), entry('B/USDT'), entry('A/USDT', 'contract'), entry('A/USDT')]
  // Replays the four openings one after another from an empty list, so the second A/USDT spot
  // meets the first one and replaces it.
  const history = opened.reduce<SelectedPair[]>((entries, next) => withEntry(entries, next), [])
  expect(format(history)).toEqual(['A/USDT spot', 'A/USDT contract', 'B/USDT spot'])
})

test('drops the oldest entry after 20 pairs', () => {
  const full = Array.from({ length: 20 }, (_, index) => entry(`${index}/USDT`))
  const history = withEntry(full, entry('NEW/USDT'))
  // 0/USDT is the newest of the full list and 19/USDT the oldest, so 18/USDT is last once NEW/USDT
  // has come in.
  expect([history.length, history[0]?.symbol, history.at(-1)?.symbol]).toEqual([20, 'NEW/USDT', '18/USDT'])
  expect(parseHistory(JSON.stringify([...full, entry('20/USDT')]))).toEqual(full)
})

test.each(['', 'half a li', '{}', 'null', '[null, 1, {"symbol": 1, "type": "spot"}]'])(
  'returns no history for the stored text "%s"',
  (text) => expect(parseHistory(text)).toEqual([]),
)
