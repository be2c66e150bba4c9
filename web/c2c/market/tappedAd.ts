import { viewStorage } from '@common/runtime/viewStorage'
import { hasValues } from '@common/records/json'
import type { Ad } from '@common/records/c2c/ads'

/** Lets the order form show the tapped ad before the exchange responds. */
export const saveTappedAd = (ad: Ad): void => viewStorage.tappedAd.set(ad)

export function readTappedAd(advertiseNo: string): Ad | undefined {
  const ad = viewStorage.tappedAd.get()
  const isAd = (value: unknown): value is Ad => hasValues(value, 'advertiseNo', 'coinPrice', 'payTypes')
  return isAd(ad) && ad.advertiseNo === advertiseNo ? ad : undefined
}
