import { kept } from '@common/halves/kept'
import { succeeded } from '@common/backend/endpoint'
import { countIn } from '@common/trading/unitOfAccount'
import { type AmountUnit, knownUnit } from '@common/records/orders'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { useUserStore } from '../session/user'
import { showOutcome } from '@common/asking/outcome'
import { useHoldings } from './holdings'

/** What amounts of contracts are counted in. Members keep their choice, guests only as long as the app runs. */
export const useAmountUnitStore = defineStore('amountUnit', () => {
  const user = useUserStore()
  const unit = shallowRef(kept.contractUnit.get())
  let choices = 0

  return {
    unit,
    /** The settings in the web half may have changed it. */
    recall(): void {
      if (user.isLoggedIn && kept.contractUnit.isThere()) unit.value = kept.contractUnit.get()
    },
    /**
     * Called before a question, what comes back takes its answer: how the exchange counts for this member, whichever phone
     * he has chosen that on. A choice that he makes here meanwhile is newer.
     */
    listen() {
      const known = choices
      return (told: AmountUnit): void => {
        if (!told || known !== choices) return
        unit.value = knownUnit(told)
        kept.contractUnit.set(unit.value)
      }
    },
    /** Tells whether the exchange counts so, too. */
    async choose(next: AmountUnit): Promise<boolean> {
      if (user.isLoggedIn) {
        const answer = await countIn(next)
        if (!succeeded(answer)) return showOutcome(answer)
        kept.contractUnit.set(next)
      }
      choices++
      unit.value = next
      // A trader who goes on to a position finds it counted like that as well.
      await useHoldings().load(1)
      return true
    },
  }
})
