/*
 * Polls for the member's blind boxes and gives the view a count of those that can be opened, plus
 * the newest one to announce. Both requests of a poll run together; the count is updated first,
 * and the announcement follows if no pop-up dims the page.
 */
import { succeeded } from '@common/backend/endpoint'
import { boxes } from '@common/backend/rewards'
import { call, memberId } from '@common/runtime/runtime'
import { usePolling } from '@common/async/usePolling'
import type { BoxColour } from '@common/records/rewards'
import { isDimmed } from '@common/views/dimming'
import { shallowRef } from 'vue'
import { boxStatus } from '../boxes/boxStatus'

interface NewBox {
  colour: BoxColour
  name: string
  canOpen: boolean
}

export function useNewBoxes(pollIntervalMs: number) {
  const newBox = shallowRef<NewBox>()
  const openableCount = shallowRef(0)

  async function checkBoxes(): Promise<void> {
    if (memberId() === undefined) return
    const [latest, list] = await Promise.all([
      call(boxes.unannounced),
      call(boxes.list, { pageNo: 1, pageSize: 50 }),
    ])
    const openable = (list.data?.records ?? []).filter((box) => boxStatus(box).canOpen)
    // After a failed request the previous count stays, instead of dropping to 0.
    if (succeeded(list)) openableCount.value = openable.length
    // Under another pop-up, the box is shown after a later poll.
    if (!succeeded(latest) || !latest.data || isDimmed.value) return
    const { blindBoxNo, blindBoxType, blindBoxTypeName } = latest.data
    const canOpen = openable.some((box) => box.blindBoxNo === blindBoxNo)
    newBox.value = { colour: blindBoxType, name: blindBoxTypeName, canOpen }
    // Reached after the box was handed to the view, so a poll that returned early marks nothing.
    void call(boxes.markAnnounced, { blindBoxNo })
  }
  usePolling(checkBoxes, () => (memberId() === undefined ? undefined : pollIntervalMs))

  return { newBox, openableCount }
}
