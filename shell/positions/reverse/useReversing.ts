import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import type { ReversalPreview } from '@common/records/orders'
import { shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { heldSide } from '../cards/usePositionActions'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'

/** A position that is turned around, and the order that the exchange has worked out for it. */
export function useReversing(opened: PositionEntry, preview: ReversalPreview) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)
  const { contractCoinId, positionModel } = opened
  const wish = { contractCoinId, positionModel, direction: heldSide(opened) } as const

  const order = shallowRef(preview)
  /** A part of the position may be closed while somebody reads this. */
  watch(
    () => sheet.position.position,
    async () => {
      const answer = await call(contracts.previewReversal, wish)
      if (succeeded(answer) && answer.data) order.value = answer.data
    },
  )

  const confirm = () =>
    sheet.run(async () => {
      await sheet.send(call(contracts.reverse, wish), t.value.kaicangchenggong)
    })

  return { sheet, order, confirm }
}
