/*
 * Runs the sheet that turns a position to the other side. It starts with the preview it is given,
 * renews it by polling while the sheet is open and idle, and sends the reversal on confirmation.
 * Previews and reversal use one request built from the entry as opened, so both mean the same
 * position.
 */
import { unitName } from '@common/orders/units'
import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { createDecimal } from '@common/numbers/decimal'
import { usePolling } from '@common/async/usePolling'
import type { ReversalPreview } from '@common/records/orders'
import { computed, shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { formatSize } from '../formatting'
import { sideCode, type PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'

const pollIntervalMs = 3000

export function useReversePosition(opened: PositionEntry, preview: ReversalPreview) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)
  const { contractCoinId, positionModel } = opened
  const request = { contractCoinId, positionModel, direction: sideCode(opened) } as const

  const order = shallowRef(preview)
  const { restartPolling } = usePolling(
    async () => {
      const response = await call(contracts.previewReversal, request)
      // After a failed or empty answer the previous preview stays.
      if (succeeded(response) && response.data) order.value = response.data
    },
    () => (sheet.isOpen && !sheet.isBusy ? pollIntervalMs : undefined),
  )
  // The preview depends on the size that is held, so a change of size restarts the polling.
  watch(() => sheet.position.position, restartPolling)

  const size = computed(() => {
    const { price, amount, volume } = order.value
    // 0.05 at a price of 400 gives 20. The preview's figures replace those of `opened`, which
    // still decides the unit.
    const amountPrice = createDecimal(amount).times(price).toString()
    const unit = unitName(opened.unitType, opened.coinSymbol, t.value.cont)
    return `${formatSize({ ...opened, position: volume, amount, amountPrice })} ${unit}`
  })

  const confirm = () =>
    sheet.run(async () => {
      await sheet.send(call(contracts.reverse, request), t.value.kaicangchenggong)
    })

  return {
    sheet,
    order,
    size,
    /** Balance or leverage allow only a smaller position on the other side. */
    isSmaller: computed(() => Number(order.value.volume) < Number(sheet.position.position)),
    confirm,
  }
}
