import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { saveContractUnit } from '@common/trading/contractUnit'
import { type AmountUnit, parseUnit } from '@common/records/orders'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { useUserStore } from '../session/user'
import { showOutcome } from '@common/async/outcome'
import { usePositionStore } from './positionStore'

/** Stored for members, and for guests until the app is closed. */
export const useAmountUnitStore = defineStore('amountUnit', () => {
  const user = useUserStore()
  const unit = shallowRef(deviceStorage.contractUnit.get())
  let changeCount = 0

  return {
    unit,
    /** The settings in the web app may have changed the unit. */
    restore(): void {
      if (user.isLoggedIn && deviceStorage.contractUnit.isStored())
        unit.value = deviceStorage.contractUnit.get()
    },
    /**
     * Call it before a request for the member's unit, and the returned function with the response. A change made on this
     * phone meanwhile wins.
     */
    trackRequest() {
      const countBefore = changeCount
      return (latest: AmountUnit): void => {
        if (!latest || countBefore !== changeCount) return
        unit.value = parseUnit(latest)
        deviceStorage.contractUnit.set(unit.value)
      }
    },
    async choose(next: AmountUnit): Promise<boolean> {
      if (user.isLoggedIn) {
        const response = await saveContractUnit(next)
        if (!succeeded(response)) return showOutcome(response)
        deviceStorage.contractUnit.set(next)
      }
      changeCount++
      unit.value = next
      // The exchange returns positions in the new unit.
      await usePositionStore().load(1)
      return true
    },
  }
})
