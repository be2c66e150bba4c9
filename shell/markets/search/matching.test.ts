/*
 * Checks which pairs a search text finds and which parts of a coin's name it highlights.
 */
import { expect, test } from 'vitest'
import { findPairs, splitMatches } from './matching'

/**
 * BTC and USDT each appear before and after the slash, so a match in the quote coin would show up
 * as an extra pair.
 */
const pairs = ['BTC/USDT', 'ETH/BTC', 'WBTC/USDT', 'USDT/TRY', 'T/USDT', 'C.T/USDT']

test.each([
  ['btc', ['BTC/USDT', 'WBTC/USDT']],
  ['T', ['BTC/USDT', 'ETH/BTC', 'WBTC/USDT', 'USDT/TRY', 'T/USDT', 'C.T/USDT']],
  ['usdt', ['USDT/TRY']], // the quote coin never matches
  ['btc/', []],
  ['btc ', []],
  ['.', ['C.T/USDT']],
])('"%s" finds %j', (text, matches) => {
  expect(findPairs(pairs, text)).toEqual(matches)
})

test.each([
  ['WBTC', 'btc', 'W[BTC]'],
  ['XTXT', 'xt', '[XT][XT]'],
  ['AAA', 'aa', '[AA]A'],
  ['C.T', '.', 'C[.]T'],
  ['ETH', 'btc', 'ETH'],
  ['ETH', '', 'ETH'],
])('in %s, "%s" highlights %s', (coin, text, highlighted) => {
  const marked = splitMatches(coin, text).map((piece) => (piece.isMatch ? `[${piece.text}]` : piece.text))
  expect(marked.join('')).toBe(highlighted)
})
