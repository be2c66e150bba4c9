import { showOutcome } from '@common/async/outcome'
import type { Envelope } from '@common/backend/endpoint'
import type { Market, Pair } from '@common/records/markets'
import { idleTime, toast } from '@kit'
import { setConfirmation } from '../session/preferences'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { openPopup } from '../views/openPopup'
import { loadCoupons, chooseCoupon } from '../views/chooseCoupon'
import type { ConfirmedOrder } from './order'
import type { OrderInfo } from './orderRows'
import { tradingPopups } from './popups'

interface Surroundings<Field extends string> {
  market: Market
  pair: () => Pair | undefined
  /** Shows the member the field that he has to look at. */
  pointAt: (field: Field) => void
  /** Settles once orders and balances are as the exchange has them now. */
  refresh: () => Promise<void>
}

const questions = {
  spot: { order: 'spot_order_confirm', coupon: 'selectSpotCoupon' },
  contract: { order: 'contract_order_confirm', coupon: 'selectSwapCoupon' },
}

/** What spot and contract orders have in common on their way from the tap to what the exchange says. */
export function useOrderFlow<Field extends string>({ market, pair, pointAt, refresh }: Surroundings<Field>) {
  const root = useRootStore()
  const user = useUserStore()

  const offerFunds = () =>
    void openPopup(tradingPopups.funds, { symbol: pair(), type: market === 'spot' ? 'cash' : market })

  return {
    offerFunds,

    /** Says what is wrong with an order, and leads to where that is put right. */
    tell(problem: { is: string; field?: Field }, words?: string): void {
      if (problem.is === 'unaffordable') return offerFunds()
      if (words) toast(words)
      if (problem.field) pointAt(problem.field)
    },

    /**
     * The order as its member wants it: he has confirmed it, and chosen the coupon that pays its fee. Nothing when he
     * doesn't want it any more.
     */
    async agree<Order extends ConfirmedOrder>(
      order: Order,
      /** What stands on the confirmation; `false` for orders that need none. */
      info: OrderInfo | false,
      hasFee = true,
    ): Promise<Order | undefined> {
      const member = user.quonUserInfo.id
      const confirmed =
        info &&
        root.confirmOrder &&
        openPopup(tradingPopups.order, { eventName: questions[market].order, type: market, orderInfo: info })
      // After the picture of the confirmation, and before its answer.
      const coupons = hasFee ? idleTime(300).then(loadCoupons) : undefined
      const notAgain = await confirmed
      if (notAgain === undefined) return undefined
      const coupon = coupons ? await chooseCoupon(market, questions[market].coupon, coupons) : {}
      // A member who has logged in meanwhile never asked for this.
      if (!coupon || member !== user.quonUserInfo.id) return undefined
      if (notAgain) setConfirmation('confirmOrder', false)
      return { ...order, ...coupon }
    },

    /** Says what has become of an order, and shows it. */
    async conclude(answer: Envelope, success: string, clear: () => void): Promise<void> {
      if (showOutcome(answer, success)) clear()
      const refreshed = refresh()
      // The order may exist all the same. The user sees whether it does before they can submit again.
      if (answer.isUnknown) await refreshed
    },
  }
}
