import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import type { AmountUnit } from '@common/records/orders'
import { phone } from '@kit'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { tellOutcome } from '@common/asking/outcome'
import { useHoldings } from './holdings'

const key = 'swap_unitType'

function unitOf(value: unknown): AmountUnit {
  const unit = Number(value)
  return unit === 2 || unit === 3 ? unit : 1
}
const kept = () => phone.storage.get(key)

/** What amounts of contracts are counted in. Members keep their choice, guests only as long as the app runs. */
export const useAmountUnitStore = defineStore('amountUnit', () => {
  const user = useUserStore()
  const unit = shallowRef(unitOf(kept()))
  let choices = 0

  return {
    unit,
    /** The settings in the web half may have changed it. */
    recall(): void {
      if (user.isLoggedIn && kept()) unit.value = unitOf(kept())
    },
    /**
     * Called before a question, what comes back takes its answer: how the exchange counts for this member, whichever phone
     * he has chosen that on. A choice that he makes here meanwhile is newer.
     */
    listen() {
      const known = choices
      return (told: AmountUnit): void => {
        if (!told || known !== choices) return
        unit.value = unitOf(told)
        if (kept() !== String(told)) phone.storage.set(key, unit.value)
      }
    },
    /** Tells whether the exchange counts so, too. */
    async choose(next: AmountUnit): Promise<boolean> {
      if (user.isLoggedIn) {
        const answer = await call(contracts.setUnit, { unitType: next })
        if (!succeeded(answer)) return tellOutcome(answer)
        phone.storage.set(key, next)
      }
      choices++
      unit.value = next
      // Whoever goes on to a position finds it counted like that as well.
      await useHoldings().load(1)
      return true
    },
  }
})
