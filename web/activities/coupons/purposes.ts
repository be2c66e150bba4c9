import type { Coupon, CouponPurpose } from '@common/records/coupons'
import type { WebTextKey } from '@common/texts/web'
import { showContract, showSpot } from '../../page/tabs'

const spot = () => showSpot('')
const contract = () => showContract('')

/** What coupons are for, and the tab where each is spent. A trial begins there at once. */
const purposes: Record<CouponPurpose, { text: WebTextKey; use: (coupon: Coupon) => void }> = {
  1: { text: 'activity.spot-rebate-coupon-purpose', use: spot },
  2: { text: 'activity.spot-coupon-purpose', use: spot },
  3: { text: 'activity.contract-rebate-coupon-purpose', use: contract },
  4: { text: 'activity.contract-coupon-purpose', use: contract },
  5: {
    text: 'activity.contract-coupon-experience-purpose',
    use: ({ couponNo }) => showContract('BTC/USDT', couponNo),
  },
  6: { text: 'activity.contract-send-purpose', use: contract },
}

export const purposeOf = ({ tickerType }: Pick<Coupon, 'tickerType'>): WebTextKey | undefined =>
  purposes[tickerType]?.text

export const useCoupon = (coupon: Coupon): void => purposes[coupon.tickerType]?.use(coupon)

/** The word on its button, and whether that does something. */
export function standingOf({ couponStatus, useFlag }: Pick<Coupon, 'couponStatus' | 'useFlag'>): {
  text: WebTextKey
  canUse: boolean
} {
  if (couponStatus === 0) return { text: 'activity.to-be-used', canUse: false }
  return useFlag === 1
    ? { text: 'activity.in-use', canUse: false }
    : { text: 'activity.to-use', canUse: true }
}
