import { splitPair } from '@common/records/pairs'
import type { Pair } from '@common/records/markets'
import type { Holding } from '../../assets/holdings'

/** The coins of the pair on show, the one that is traded first, and whatever else the member owns. */
export function assetsOf(holdings: readonly Holding[], pair: Pair): Record<'pair' | 'others', Holding[]> {
  const coins = splitPair(pair)
  return {
    pair: coins.flatMap((coin) => holdings.find(({ wallet }) => wallet.coinId === coin) ?? []),
    others: holdings.filter(({ wallet, whole }) => !coins.includes(wallet.coinId) && !whole.isZero()),
  }
}
