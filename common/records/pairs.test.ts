/*
 * Covers the separators, a lone coin, letter case and empty text, which must not become "/USDT".
 */
import { expect, test } from 'vitest'
import { parsePair } from './pairs'

test.each([
  ['ABC/BTC', 'ABC/BTC'],
  ['BTC_USDT', 'BTC/USDT'],
  ['ETH-BTC', 'ETH/BTC'],
  ['BTC', 'BTC/USDT'],
  ['btc_usdt', 'BTC/USDT'],
  ['stETH/USDT', 'stETH/USDT'],
  ['', ''],
])('parses "%s" as the pair "%s"', (text, pair) => expect(parsePair(text)).toBe(pair))
