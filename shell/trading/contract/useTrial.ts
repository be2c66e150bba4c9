/*
 * Keeps the member's trial coupons and the selected one in step with the account. load fetches the
 * list and drops a selection that is no longer usable; a watcher then fills an empty selection
 * with the largest usable coupon while trial mode is on. Loads are triggered by a change of
 * member, by showing the page and by changes among orders and positions. The selection itself
 * lives in the account's couponNo, which this code shares and writes.
 */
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

/** Each trial coupon pays for one position. */
export function useTrial(account: ReturnType<typeof useContractAccount>, onCouponSelected: () => void) {
  const { couponNo, positionModel, hasTrial, orders, positions, selectModel } = account
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  /** Includes coupons in use. */
  const coupons = shallowRef<readonly Coupon[]>([])
  const usable = computed(() => usableCoupons(coupons.value, 5))

  const guard = staleGuard(member)
  async function load(): Promise<void> {
    if (!member()) return void (coupons.value = [])
    const isLatest = guard()
    const response = await call(activities.coupons)
    // An outdated or failed answer leaves the earlier list and selection untouched.
    if (!isLatest() || !succeeded(response)) return
    coupons.value = response.data?.records ?? []
    // The coupon may have been used on another phone or have expired.
    if (!usable.value.some((coupon) => String(coupon.couponNo) === couponNo.value)) couponNo.value = ''
  }
  watch(member, () => {
    // Emptied at once, so that the former member's coupons are not offered while the new list
    // loads.
    coupons.value = []
    void load()
  })
  usePage().onShow(() => {
    void load()
    const selectedCoupon = deviceStorage.contractCoupon.get()
    // Removed as soon as it is read, so a coupon handed over through storage is applied once. The
    // load started above finishes later and clears it again if it turns out not to be usable.
    deviceStorage.contractCoupon.remove()
    if (!selectedCoupon || !member()) return
    couponNo.value = selectedCoupon
    selectModel(2)
    onCouponSelected()
  })

  const isTrial = computed(() => positionModel.value === 2)
  /** Changes when an order or position ends, which may free its coupon. */
  const inUse = computed(() =>
    isTrial.value ? [...orders.value, ...positions.value].map(({ id }) => id).join() : String(hasTrial.value),
  )
  watch(inUse, () => void load())

  /** The account switches to trial mode by itself when there are only trial positions. */
  watch([isTrial, usable, couponNo], () => {
    // A selection that already exists, including the user's own, is never replaced here.
    if (!isTrial.value || couponNo.value) return
    // toSorted returns a new array and leaves the computed list alone. With coupons of 50 and 100,
    // the one of 100 is taken.
    const [largest] = usable.value.toSorted((a, b) => Number(b.couponAmount) - Number(a.couponAmount))
    if (largest) couponNo.value = String(largest.couponNo)
  })

  return {
    isTrial,
    isAvailable: computed(
      () => isTrial.value || hasTrial.value || Boolean(couponNo.value) || usable.value.length > 0,
    ),
    hasCoupons: computed(() => usable.value.length > 0),
    /** In USDT. */
    couponValue: computed(
      () => coupons.value.find((coupon) => String(coupon.couponNo) === couponNo.value)?.couponAmount ?? 0,
    ),
    load,
    async useNext(): Promise<void> {
      await load()
      // Cleared after the reload, so that the watcher chooses from the new list; clearing first
      // would let it pick from the old one.
      couponNo.value = ''
    },
    toggle: () => selectModel(isTrial.value ? 1 : 2),
    async selectCoupon(): Promise<void> {
      const chosen = await openPopup(popups.coupon, {
        couponList: usable.value,
        couponNo: couponNo.value,
        couponType: 1,
        eventName: 'selectSwapTrialCoupon',
      })
      // A dismissed popup keeps the current selection. The list is reloaded in either case.
      if (chosen) couponNo.value = String(chosen.couponNo)
      void load()
    },
  }
}
