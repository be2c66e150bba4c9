import { contracts } from '@common/backend/contracts'
import { toast } from '@kit'
import { computed, reactive, shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'
import { isEmpty, protectionOf, targetProblem, targets, type Target, type TargetEntry } from './protection'

/** The prices at which a position is to close by itself. */
export function useProtecting(opened: PositionEntry) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)

  const entries = reactive<Record<Target, TargetEntry>>({
    takeProfit: { price: '', volume: '' },
    stopLoss: { price: '', volume: '' },
  })
  const problemOf = (target: Target) => targetProblem(target, entries[target], sheet.position)
  const isReady = computed(
    () => targets.some((target) => !isEmpty(entries[target])) && !targets.some(problemOf),
  )
  /** What is missing is shown once the trader has tried to go on. */
  const hasTried = shallowRef(false)

  const confirm = () =>
    sheet.run(async () => {
      hasTried.value = true
      if (targets.every((target) => isEmpty(entries[target]))) return toast(t.value.limitAllError)
      if (!isReady.value) return
      const order = protectionOf(entries, sheet.position)
      // A position that was opened since needs its own, even if they are the same.
      const wish = [order, sheet.position.openTime]
      await sheet.send(call({ ...contracts.protect, fingerprint: wish }, order), t.value.weituochenggong)
    })

  return { sheet, entries, problemOf, isReady, hasTried, confirm }
}
