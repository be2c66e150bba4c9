import { hasValues, parseJson } from '@common/records/json'
import type { Ad } from '@common/records/c2c/ads'

const key = 'C2C_KNOWN_AD'

/** The list hands the ad that was tapped over to its form, which can show it before the exchange has answered. */
export const handOver = (ad: Ad): void => localStorage.setItem(key, JSON.stringify(ad))

export function handedOver(advertiseNo: string): Ad | undefined {
  const ad = parseJson(localStorage.getItem(key) ?? '')
  const isAd = (given: unknown): given is Ad => hasValues(given, 'advertiseNo', 'coinPrice', 'payTypes')
  return isAd(ad) && ad.advertiseNo === advertiseNo ? ad : undefined
}
