import { toDecimalOrZero } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'

type AdFields = Pick<
  OwnAd,
  'side' | 'advertiseStatus' | 'advertiseTradeStatus' | 'remainAmount' | 'coinPrice' | 'minLimit'
>

/**
 * The market hides ads with less left than their smallest order, and those of sellers who can't release
 * coins (`isLocked`).
 */
export function adStatus(
  ad: AdFields,
  isLocked: boolean,
): 'offline' | 'paused' | 'locked' | 'runLow' | 'online' {
  if (!ad.advertiseStatus) return 'offline'
  if (!ad.advertiseTradeStatus) return 'paused'
  if (isLocked && ad.side === 'seller') return 'locked'
  const left = toDecimalOrZero(ad.remainAmount).times(toDecimalOrZero(ad.coinPrice))
  return left.lessThan(toDecimalOrZero(ad.minLimit)) ? 'runLow' : 'online'
}
