import { expect, test } from 'vitest'
import { readPair } from './pairs'

test.each([
  ['ABC/BTC', 'ABC/BTC'],
  ['BTC_USDT', 'BTC/USDT'],
  ['ETH-BTC', 'ETH/BTC'],
  ['BTC', 'BTC/USDT'],
  ['btc_usdt', 'BTC/USDT'],
  ['stETH/USDT', 'stETH/USDT'],
  ['', ''],
])('parses "%s" as the pair "%s"', (text, pair) => expect(readPair(text)).toBe(pair))
