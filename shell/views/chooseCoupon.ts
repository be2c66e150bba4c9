import { activities } from '@common/backend/activities'
import { succeeded } from '@common/backend/endpoint'
import { within } from '@common/time/pauses'
import { type Coupon, usableCoupons } from '@common/records/coupons'
import type { Market } from '@common/records/markets'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { promptGuard, openPopup } from './openPopup'
import { popups } from './popups'

/** As the exchange has last told them: a list that can't be had now costs no member his coupon. */
let known: { member?: number; coupons: readonly Coupon[] } = { coupons: [] }

/** No coupon is worth the price that an order loses while it waits for a list. */
const waitForCoupons = 2000

/** What the member could pay with. An order that is still being confirmed is the moment to ask. */
export async function loadCoupons(): Promise<readonly Coupon[]> {
  const member = useUserStore().quonUserInfo.id
  const told = call(activities.coupons).then((answer) => {
    if (succeeded(answer)) known = { member, coupons: answer.data?.records ?? [] }
  })
  await within(waitForCoupons, told)
  return known.member === member ? known.coupons : []
}

const kinds = { spot: [1, 2], contract: [3, 4] } as const

/**
 * Asks a member who has coupons whether one is to pay for an order. Nothing when he closes the question: then the
 * order isn't wanted either.
 */
export async function chooseCoupon(
  market: Market,
  /** The event on which the chooser answers. */
  eventName: string,
  coupons = loadCoupons(),
): Promise<{ couponNo?: string } | undefined> {
  const isWanted = promptGuard()
  const couponList = usableCoupons(await coupons, ...kinds[market])
  // A member who has gone elsewhere has said yes to his order already.
  if (!couponList.length || !isWanted()) return {}
  const chosen = await openPopup(popups.coupon, { couponList, eventName })
  return chosen === undefined ? undefined : { couponNo: chosen ? String(chosen.couponNo) : undefined }
}
