import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import type { AmountUnit } from '@common/records/orders'
import { phone } from '@kit'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { tellOutcome } from '../views/outcome'

const key = 'swap_unitType'

export function unitOf(value: unknown): AmountUnit {
  const unit = Number(value)
  return unit === 2 || unit === 3 ? unit : 1
}
const kept = () => unitOf(phone.storage.get(key))

/** What amounts of contracts are counted in. Members keep their choice, guests only as long as the app runs. */
export const useAmountUnitStore = defineStore('amountUnit', () => {
  const user = useUserStore()
  const unit = shallowRef(kept())

  return {
    unit,
    /** The settings in the web half may have changed it. */
    recall(): void {
      if (user.isLoggedIn) unit.value = kept()
    },
    /** Tells whether the exchange counts so, too. */
    async choose(next: AmountUnit): Promise<boolean> {
      if (user.isLoggedIn) {
        const answer = await call(contracts.setUnit, { unitType: next })
        if (!succeeded(answer)) return tellOutcome(answer)
        phone.storage.set(key, next)
      }
      unit.value = next
      return true
    },
  }
})
