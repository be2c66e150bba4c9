import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { createDecimal } from '@common/numbers/decimal'
import { usePolling } from '@common/async/usePolling'
import type { ReversalPreview } from '@common/records/orders'
import { computed, shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { heldSide } from '../cards/usePositionActions'
import { sizeOf, unitName } from '../formatting'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'

const pause = 3000

/** A position that is turned around, and the order that the exchange works out for it while the trader reads that. */
export function useReversePosition(opened: PositionEntry, preview: ReversalPreview) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)
  const { contractCoinId, positionModel } = opened
  const wish = { contractCoinId, positionModel, direction: heldSide(opened) } as const

  const order = shallowRef(preview)
  const { askAfresh } = usePolling(
    async () => {
      const answer = await call(contracts.previewReversal, wish)
      if (succeeded(answer) && answer.data) order.value = answer.data
    },
    () => (sheet.isOpen && !sheet.isBusy ? pause : undefined),
  )
  /** A part of the position may be closed meanwhile. */
  watch(() => sheet.position.position, askAfresh)

  const size = computed(() => {
    const { price, amount, volume } = order.value
    const amountPrice = createDecimal(amount).times(price).toString()
    const unit = unitName(opened.unitType, opened.coinSymbol, t.value.cont)
    return `${sizeOf({ ...opened, position: volume, amount, amountPrice })} ${unit}`
  })

  const confirm = () =>
    sheet.run(async () => {
      await sheet.send(call(contracts.reverse, wish), t.value.kaicangchenggong)
    })

  return {
    sheet,
    order,
    /** What there will be on the other side, in the unit that the member counts in. */
    size,
    /** The balance or the leverage allows less on the other side than there is on this one. */
    isSmaller: computed(() => Number(order.value.volume) < Number(sheet.position.position)),
    confirm,
  }
}
