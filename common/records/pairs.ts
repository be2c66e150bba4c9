import type { Pair } from './markets'
import { translate } from '../texts/translate'

export function splitPair(pair: Pair): [coin: string, quote: string] {
  const [coin = '', quote = ''] = pair.split('/')
  return [coin, quote]
}

export const baseCoinOf = (pair: Pair): string => splitPair(pair)[0]

/**
 * Parses a pair from links and banners: "BTC_USDT", "btc-usdt", or a coin alone, whose quote coin is USDT. A code in mixed case
 * such as "stETH" keeps it.
 */
export function parsePair(text: string): Pair {
  const named = text === text.toLowerCase() ? text.toUpperCase() : text
  const [coin = '', quote = 'USDT'] = named.split(/[-_/]/)
  return coin && `${coin}/${quote}`
}

export const contractCode = (pair: Pair): string => pair.replace('/', '')

export const contractName = (pair: Pair): string => `${contractCode(pair)} ${translate('Perp')}`
