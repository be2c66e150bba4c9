/*
 * Maps the type of a coupon to its explanation and to the tab where it is spent, and its state to
 * a button. Both lookups go through one table, so text and destination of a type stay together.
 */
import type { Coupon, CouponPurpose } from '@common/records/coupons'
import type { WebTextKey } from '@common/texts/web'
import { showContract, showSpot } from '../../page/tabs'

const openSpot = () => showSpot('')
const openContract = () => showContract('')

/** What each coupon is for, and the tab where it is spent. A trial position starts there at once. */
const purposes: Record<CouponPurpose, { text: WebTextKey; spend: (coupon: Coupon) => void }> = {
  1: { text: 'activity.spot-rebate-coupon-purpose', spend: openSpot },
  2: { text: 'activity.spot-coupon-purpose', spend: openSpot },
  3: { text: 'activity.contract-rebate-coupon-purpose', spend: openContract },
  4: { text: 'activity.contract-coupon-purpose', spend: openContract },
  5: {
    text: 'activity.contract-coupon-experience-purpose',
    // The one entry that needs the coupon itself: its number goes along with a fixed trading pair.
    spend: ({ couponNo }) => showContract('BTC/USDT', couponNo),
  },
  6: { text: 'activity.contract-send-purpose', spend: openContract },
}

/**
 * A type that is not in the table gives undefined instead of throwing; spending such a coupon does
 * nothing.
 */
export const couponPurpose = ({ tickerType }: Pick<Coupon, 'tickerType'>): WebTextKey | undefined =>
  purposes[tickerType]?.text

export const spendCoupon = (coupon: Coupon): void => purposes[coupon.tickerType]?.spend(coupon)

export function couponAction({ couponStatus, useFlag }: Pick<Coupon, 'couponStatus' | 'useFlag'>): {
  text: WebTextKey
  canUse: boolean
} {
  // Checked first, so status 0 wins even when useFlag is 1.
  if (couponStatus === 0) return { text: 'activity.to-be-used', canUse: false }
  return useFlag === 1
    ? { text: 'activity.in-use', canUse: false }
    : { text: 'activity.to-use', canUse: true }
}
