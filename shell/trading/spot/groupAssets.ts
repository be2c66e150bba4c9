/*
 * Splits the holdings into the coins of a pair and the remaining coins with a total above or below
 * zero.
 */
import { splitPair } from '@common/records/pairs'
import type { Pair } from '@common/records/markets'
import type { Holding } from '../../assets/holdings'

/** Includes the coins of the pair even without a balance. */
export function groupAssets(holdings: readonly Holding[], pair: Pair): Record<'pair' | 'others', Holding[]> {
  // The pair's order decides the order of its group; a coin without a holding is dropped instead
  // of leaving a gap.
  const coins = splitPair(pair)
  return {
    pair: coins.flatMap((coin) => holdings.find(({ wallet }) => wallet.coinId === coin) ?? []),
    others: holdings.filter(({ wallet, total }) => !coins.includes(wallet.coinId) && !total.isZero()),
  }
}
