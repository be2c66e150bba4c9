import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { saveContractUnit } from '@common/trading/contractUnit'
import { type AmountUnit, parseUnit } from '@common/records/orders'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { useUserStore } from '../session/user'
import { showOutcome } from '@common/async/outcome'
import { usePositionStore } from './positionStore'

/** What amounts of contracts are counted in. Members keep their choice, guests only as long as the app runs. */
export const useAmountUnitStore = defineStore('amountUnit', () => {
  const user = useUserStore()
  const unit = shallowRef(deviceStorage.contractUnit.get())
  let choices = 0

  return {
    unit,
    /** The settings in the web half may have changed it. */
    recall(): void {
      if (user.isLoggedIn && deviceStorage.contractUnit.isThere())
        unit.value = deviceStorage.contractUnit.get()
    },
    /**
     * Called before a question, what comes back takes its answer: how the exchange counts for this member, whichever phone
     * he has chosen that on. A choice that he makes here meanwhile is newer.
     */
    listen() {
      const known = choices
      return (told: AmountUnit): void => {
        if (!told || known !== choices) return
        unit.value = parseUnit(told)
        deviceStorage.contractUnit.set(unit.value)
      }
    },
    /** Tells whether the exchange counts so, too. */
    async choose(next: AmountUnit): Promise<boolean> {
      if (user.isLoggedIn) {
        const answer = await saveContractUnit(next)
        if (!succeeded(answer)) return showOutcome(answer)
        deviceStorage.contractUnit.set(next)
      }
      choices++
      unit.value = next
      // A trader who goes on to a position finds it counted like that as well.
      await usePositionStore().load(1)
      return true
    },
  }
})
