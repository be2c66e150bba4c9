import { activities } from '@common/backend/activities'
import { succeeded } from '@common/backend/endpoint'
import { withTimeout } from '@common/time/delays'
import { type Coupon, usableCoupons } from '@common/records/coupons'
import type { Market } from '@common/records/markets'
import { call, forMember } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { promptGuard, openPopup } from './openPopup'
import { popups } from './popups'

/** The last list of the member, used when the request fails. */
let cache: { member?: number; coupons: readonly Coupon[] } = { coupons: [] }

const couponTimeoutMs = 2000

export async function loadCoupons(): Promise<readonly Coupon[]> {
  const member = useUserStore().quonUserInfo.id
  const loaded = call(activities.coupons).then((response) => {
    if (succeeded(response)) cache = { member, coupons: response.data?.records ?? [] }
  })
  await withTimeout(couponTimeoutMs, loaded)
  return cache.member === member ? cache.coupons : []
}

const couponTypes = { spot: [1, 2], contract: [3, 4] } as const

/** Resolves with undefined if the user cancels the order. */
export async function chooseCoupon(
  market: Market,
  eventName: string,
  coupons = loadCoupons(),
): Promise<{ couponNo?: string } | undefined> {
  const canPrompt = promptGuard()
  const couponList = usableCoupons(await forMember(coupons), ...couponTypes[market])
  // On another page the user isn't asked; they have already confirmed the order.
  if (!couponList.length || !canPrompt()) return {}
  const chosen = await openPopup(popups.coupon, { couponList, eventName })
  return chosen === undefined ? undefined : { couponNo: chosen ? String(chosen.couponNo) : undefined }
}
