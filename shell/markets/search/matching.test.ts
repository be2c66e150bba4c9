import { expect, test } from 'vitest'
import { pairsWith, piecesOf } from './matching'

const pairs = ['BTC/USDT', 'ETH/BTC', 'WBTC/USDT', 'USDT/TRY', 'T/USDT', 'C.T/USDT']

test.each([
  ['btc', ['BTC/USDT', 'WBTC/USDT']],
  ['T', ['BTC/USDT', 'ETH/BTC', 'WBTC/USDT', 'USDT/TRY', 'T/USDT', 'C.T/USDT']],
  ['usdt', ['USDT/TRY']], // never the quote coin
  ['btc/', []],
  ['btc ', []],
  ['.', ['C.T/USDT']],
])('"%s" finds %j', (text, found) => {
  expect(pairsWith(pairs, text)).toEqual(found)
})

test.each([
  ['WBTC', 'btc', 'W[BTC]'],
  ['XTXT', 'xt', '[XT][XT]'],
  ['AAA', 'aa', '[AA]A'],
  ['C.T', '.', 'C[.]T'],
  ['ETH', 'btc', 'ETH'],
  ['ETH', '', 'ETH'],
])('of %s, "%s" lights %s', (coin, text, lit) => {
  const shown = piecesOf(coin, text).map((piece) => (piece.isMatch ? `[${piece.text}]` : piece.text))
  expect(shown.join('')).toBe(lit)
})
