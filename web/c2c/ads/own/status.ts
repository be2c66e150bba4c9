import { toDecimalOrZero } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'

type Terms = Pick<
  OwnAd,
  'side' | 'advertiseStatus' | 'advertiseTradeStatus' | 'remainAmount' | 'coinPrice' | 'minLimit'
>

/**
 * Can others take the ad? Nobody is shown one that has less left than its smallest order, or whose owner can't release any
 * coins now (`isHeld`).
 */
export function adStatus(
  ad: Terms,
  isLocked: boolean,
): 'offline' | 'paused' | 'locked' | 'runLow' | 'online' {
  if (!ad.advertiseStatus) return 'offline'
  if (!ad.advertiseTradeStatus) return 'paused'
  if (isLocked && ad.side === 'seller') return 'locked'
  const left = toDecimalOrZero(ad.remainAmount).times(toDecimalOrZero(ad.coinPrice))
  return left.lessThan(toDecimalOrZero(ad.minLimit)) ? 'runLow' : 'online'
}
