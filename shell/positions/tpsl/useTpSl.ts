/*
 * Holds the form state for setting take profit and stop loss on one open position. Both entries
 * are checked against the sheet's position, and confirm turns them into a single request. It is
 * sent through the sheet, which shows the outcome and reloads the positions.
 */
import { contracts } from '@common/backend/contracts'
import { toast } from '@kit'
import { computed, reactive, shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'
import { isEmpty, tpSlRequest, findTpSlProblem, tpSlKinds, type TpSlKind, type TpSlEntry } from './tpsl'

export function useTpSl(opened: PositionEntry) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)

  const entries = reactive<Record<TpSlKind, TpSlEntry>>({
    takeProfit: { price: '', volume: '' },
    stopLoss: { price: '', volume: '' },
  })
  const problemOf = (kind: TpSlKind) => findTpSlProblem(kind, entries[kind], sheet.position)
  // One filled entry is enough, but a problem with either kind blocks the whole request.
  const isReady = computed(
    () => tpSlKinds.some((kind) => !isEmpty(entries[kind])) && !tpSlKinds.some(problemOf),
  )
  const hasTried = shallowRef(false)

  const confirm = () =>
    sheet.run(async () => {
      // Set before the checks, so that an attempt that ends at one of them counts too.
      hasTried.value = true
      if (tpSlKinds.every((kind) => isEmpty(entries[kind]))) return toast(t.value.limitAllError)
      if (!isReady.value) return
      const order = tpSlRequest(entries, sheet.position)
      // The same TP/SL for a position opened later is another order.
      const fingerprint = [order, sheet.position.openTime]
      await sheet.send(call({ ...contracts.setTpSl, fingerprint }, order), t.value.weituochenggong)
    })

  return { sheet, entries, problemOf, isReady, hasTried, confirm }
}
