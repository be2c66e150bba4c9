import type { Pair } from './markets'
import { say } from '../texts/say'

/** What is traded, and what it is paid in. */
export function coinsOf(pair: Pair): [coin: string, quote: string] {
  const [coin = '', quote = ''] = pair.split('/')
  return [coin, quote]
}

export const coinOf = (pair: Pair): string => coinsOf(pair)[0]

/**
 * A pair as links, banners and other pages name it: "BTC_USDT", "btc-usdt", or a coin alone, which is paid in USDT. A code
 * that mixes large and small letters means them.
 */
export function readPair(text: string): Pair {
  const named = text === text.toLowerCase() ? text.toUpperCase() : text
  const [coin = '', quote = 'USDT'] = named.split(/[-_/]/)
  return coin && `${coin}/${quote}`
}

/** Contracts go by their pair in one word: "BTCUSDT". */
export const contractCode = (pair: Pair): string => pair.replace('/', '')

/** "BTCUSDT Perp", in the user's language. */
export const contractName = (pair: Pair): string => `${contractCode(pair)} ${say('Perp')}`
