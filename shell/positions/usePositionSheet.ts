import { succeeded, type Envelope } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { computed, reactive, watch } from 'vue'
import { useUserStore } from '../session/user'
import { showOutcome } from '@common/async/outcome'
import { usePopupPage } from '../views/usePopupPage'
import { useStoredPosition, usePositionStore, useMarkPrices } from './positionStore'
import type { PositionEntry } from './position'

/** A sheet that changes a position: what it knows of it, and how the change is sent. `PositionPopup` draws its frame. */
export function usePositionSheet(opened: PositionEntry) {
  const holdings = usePositionStore()
  const { isOpen, close } = usePopupPage()
  const { busy: isBusy, run } = useBusy()
  const { position, isGone } = useStoredPosition(opened)
  const { isLive } = useMarkPrices()

  // A trader who logs out leaves his positions with the rest.
  const user = useUserStore()
  watch(() => user.quonUserInfo.id, close)

  return reactive({
    position,
    /** Nothing while the line is lost: nobody decides by an old price. */
    markPrice: computed(() => (isLive.value ? position.value.price : undefined)),
    /** What this sheet has just closed itself isn't news. */
    isGone: computed(() => isGone.value && !isBusy.value),
    isOpen,
    isBusy,
    close,
    /** One change at a time, and none on the way out: whoever taps twice wants one. */
    run: async (change: () => Promise<unknown>) => void (isOpen.value && (await run(change))),
    /** After a success the sheet leaves. Whatever has come of it, everybody sees what is there now. */
    async send(change: Promise<Envelope>, success: string): Promise<boolean> {
      const answer = await change
      if (showOutcome(answer, success)) close()
      await holdings.load(opened.positionModel)
      return succeeded(answer)
    },
  })
}

export type PositionSheet = ReturnType<typeof usePositionSheet>
