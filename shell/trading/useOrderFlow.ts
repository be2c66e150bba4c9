/*
 * Provides the steps around sending an order that spot and contract trading share. showProblem()
 * handles an order that can't be sent, confirmWithUser() collects the confirmation and a coupon,
 * and finish() reports the response and refreshes the account. The caller sends the request itself
 * between the last two.
 */
import { showOutcome } from '@common/async/outcome'
import type { Envelope } from '@common/backend/endpoint'
import type { Market, Pair } from '@common/records/markets'
import { idleTime, toast } from '@kit'
import { setConfirmation } from '../session/preferences'
import { useRootStore } from '../session/root'
import { openPopup } from '../views/openPopup'
import { loadCoupons, chooseCoupon } from '../views/chooseCoupon'
import type { ConfirmedOrder } from './order'
import type { OrderInfo } from './orderRows'
import { tradingPopups } from './popups'

interface Dependencies<Field extends string> {
  market: Market
  pair: () => Pair | undefined
  focusField: (field: Field) => void
  refresh: () => Promise<void>
}

const eventNames = {
  spot: { order: 'spot_order_confirm', coupon: 'selectSpotCoupon' },
  contract: { order: 'contract_order_confirm', coupon: 'selectSwapCoupon' },
}

export function useOrderFlow<Field extends string>({
  market,
  pair,
  focusField,
  refresh,
}: Dependencies<Field>) {
  const root = useRootStore()

  const offerFunds = () =>
    void openPopup(tradingPopups.funds, { symbol: pair(), type: market === 'spot' ? 'cash' : market })

  return {
    offerFunds,

    showProblem(problem: { is: string; field?: Field }, text?: string): void {
      if (problem.is === 'unaffordable') return offerFunds()
      if (text) toast(text)
      if (problem.field) focusField(problem.field)
    },

    async confirmWithUser<Order extends ConfirmedOrder>(
      order: Order,
      /** The confirmation's data; `false` for orders without one. */
      info: OrderInfo | false,
      hasFee = true,
    ): Promise<Order | undefined> {
      const confirmed =
        info &&
        root.confirmOrder &&
        openPopup(tradingPopups.order, { eventName: eventNames[market].order, type: market, orderInfo: info })
      // Loads while the confirmation is open.
      const coupons = hasFee ? idleTime(300).then(loadCoupons) : undefined
      // Undefined cancels the order. False goes on, and so does the value left when no
      // confirmation was needed. True goes on and turns later confirmations off.
      const turnsOffConfirmation = await confirmed
      if (turnsOffConfirmation === undefined) return undefined
      // Orders without a fee get an empty coupon, which passes the check below and adds nothing to
      // the order.
      const coupon = coupons ? await chooseCoupon(market, eventNames[market].coupon, coupons) : {}
      if (!coupon) return undefined
      // Saved after the coupon step, so cancelling there leaves the setting alone.
      if (turnsOffConfirmation) setConfirmation('confirmOrder', false)
      return { ...order, ...coupon }
    },

    async finish(response: Envelope, success: string, clear: () => void): Promise<void> {
      if (showOutcome(response, success)) clear()
      // Started for failed orders too, but awaited just when the outcome is unknown, so a clear
      // answer doesn't keep the user waiting.
      const refreshed = refresh()
      // The order may exist despite the timeout. Refresh before the user can submit again.
      if (response.isUnknown) await refreshed
    },
  }
}
