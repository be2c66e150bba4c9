/*
 * Gives the sheets of a single position their shared state and their way to make changes. A sheet
 * wraps its work in run, which keeps it busy meanwhile, and calls send inside it to show the
 * outcome, close on success and reload the positions.
 */
import { succeeded, type Envelope } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { computed, reactive } from 'vue'
import { showOutcome } from '@common/async/outcome'
import { usePopupPage } from '../views/usePopupPage'
import { useStoredPosition, usePositionStore, useMarkPrices } from './positionStore'
import type { PositionEntry } from './position'

export function usePositionSheet(opened: PositionEntry) {
  const positionStore = usePositionStore()
  const { isOpen, close } = usePopupPage()
  const { busy: isBusy, run } = useBusy()
  const { position, isGone } = useStoredPosition(opened)
  const { isLive } = useMarkPrices()

  return reactive({
    position,
    /** Undefined without live prices, so that the user doesn't decide by an old one. */
    markPrice: computed(() => (isLive.value ? position.value.price : undefined)),
    /** Not set by the sheet's own change. */
    isGone: computed(() => isGone.value && !isBusy.value),
    isOpen,
    isBusy,
    close,
    // Once the sheet has begun to close, a second tap is dropped here.
    run: async (change: () => Promise<unknown>) => void (isOpen.value && (await run(change))),
    async send(change: Promise<Envelope>, success: string): Promise<boolean> {
      const response = await change
      if (showOutcome(response, success)) close()
      // Also done after a refusal. As it is awaited, the sheet stays busy until the store is
      // reloaded, which keeps isGone false for its own change.
      await positionStore.load(opened.positionModel)
      return succeeded(response)
    },
  })
}

export type PositionSheet = ReturnType<typeof usePositionSheet>
