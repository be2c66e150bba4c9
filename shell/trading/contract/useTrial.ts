import { deviceStorage } from '@common/runtime/deviceStorage'
import { activities } from '@common/backend/activities'
import { succeeded } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import { type Coupon, usableCoupons } from '@common/records/coupons'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'
import { openPopup } from '../../views/openPopup'
import { popups } from '../../views/popups'

/** Trades on trial coupons: each pays for one position that costs its owner nothing. */
export function useTrial(
  account: ReturnType<typeof useContractAccount>,
  /** Another screen has sent a member here to use this coupon. */
  onHandOver: () => void,
) {
  const { couponNo, positionModel, holdsTrial, orders, positions, trade } = account
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  /** Those in use come along. */
  const coupons = shallowRef<readonly Coupon[]>([])
  const usable = computed(() => usableCoupons(coupons.value, 5))

  const next = staleGuard(member)
  async function load(): Promise<void> {
    if (!member()) return void (coupons.value = [])
    const isWanted = next()
    const answer = await call(activities.coupons)
    if (!isWanted() || !succeeded(answer)) return
    coupons.value = answer.data?.records ?? []
    // Another phone may have used it, or its time is over.
    if (!usable.value.some((coupon) => String(coupon.couponNo) === couponNo.value)) couponNo.value = ''
  }
  watch(member, () => {
    coupons.value = []
    void load()
  })
  usePage().onShow(() => {
    void load()
    const handedOver = deviceStorage.coupon.get()
    deviceStorage.coupon.forget()
    if (!handedOver || !member()) return
    couponNo.value = handedOver
    trade(2)
    onHandOver()
  })

  const isTrial = computed(() => positionModel.value === 2)
  /** Each order and position that is gone may have set its coupon free. */
  const inUse = computed(() =>
    isTrial.value
      ? [...orders.value, ...positions.value].map(({ id }) => id).join()
      : String(holdsTrial.value),
  )
  watch(inUse, () => void load())

  /** The account may have found that its owner holds nothing but trial positions. */
  watch([isTrial, usable, couponNo], () => {
    if (!isTrial.value || couponNo.value) return
    const [largest] = usable.value.toSorted((a, b) => Number(b.couponAmount) - Number(a.couponAmount))
    if (largest) couponNo.value = String(largest.couponNo)
  })

  return {
    isTrial,
    isOffered: computed(
      () => isTrial.value || holdsTrial.value || Boolean(couponNo.value) || usable.value.length > 0,
    ),
    hasCoupons: computed(() => usable.value.length > 0),
    /** What the chosen coupon is worth, in USDT. */
    worth: computed(
      () => coupons.value.find((coupon) => String(coupon.couponNo) === couponNo.value)?.couponAmount ?? 0,
    ),
    load,
    /** After an order, whose coupon is in use now. */
    async useNext(): Promise<void> {
      await load()
      couponNo.value = ''
    },
    toggle: () => trade(isTrial.value ? 1 : 2),
    async choose(): Promise<void> {
      const chosen = await openPopup(popups.coupon, {
        couponList: usable.value,
        couponNo: couponNo.value,
        couponType: 1,
        eventName: 'selectSwapTrialCoupon',
      })
      if (chosen) couponNo.value = String(chosen.couponNo)
      void load()
    },
  }
}
