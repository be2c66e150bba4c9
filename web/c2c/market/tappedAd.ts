import { viewStorage } from '@common/runtime/viewStorage'
import { hasValues } from '@common/records/json'
import type { Ad } from '@common/records/c2c/ads'

/** The list hands the ad that was tapped over to its form, which can show it before the exchange has answered. */
export const saveTappedAd = (ad: Ad): void => viewStorage.tappedAd.set(ad)

export function readTappedAd(advertiseNo: string): Ad | undefined {
  const ad = viewStorage.tappedAd.get()
  const isAd = (given: unknown): given is Ad => hasValues(given, 'advertiseNo', 'coinPrice', 'payTypes')
  return isAd(ad) && ad.advertiseNo === advertiseNo ? ad : undefined
}
