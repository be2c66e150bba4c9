import { amountOrZero } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'

type Terms = Pick<
  OwnAd,
  'advertiseStatus' | 'advertiseTradeStatus' | 'remainAmount' | 'coinPrice' | 'minLimit'
>

/** Can others take the ad? Nobody is shown one that has less left than its smallest order. */
export function standingOf(ad: Terms): 'offline' | 'paused' | 'runLow' | 'online' {
  if (!ad.advertiseStatus) return 'offline'
  if (!ad.advertiseTradeStatus) return 'paused'
  const left = amountOrZero(ad.remainAmount).times(amountOrZero(ad.coinPrice))
  return left.lessThan(amountOrZero(ad.minLimit)) ? 'runLow' : 'online'
}
