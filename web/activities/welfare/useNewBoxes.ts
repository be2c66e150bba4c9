import { succeeded } from '@common/backend/endpoint'
import { boxes } from '@common/backend/rewards'
import { call, memberId } from '@common/runtime/runtime'
import { usePolling } from '@common/async/usePolling'
import type { BoxColour } from '@common/records/rewards'
import { isDimmed } from '@common/views/dimming'
import { shallowRef } from 'vue'
import { standingOf } from '../boxes/boxStatus'

interface NewBox {
  colour: BoxColour
  name: string
  canOpen: boolean
}

/** Tells of a box that the member has won meanwhile, and how many are waiting for him. */
export function useBoxNews(every: number) {
  const won = shallowRef<NewBox>()
  const waiting = shallowRef(0)

  async function look(): Promise<void> {
    if (memberId() === undefined) return
    const [news, list] = await Promise.all([call(boxes.news), call(boxes.list, { pageNo: 1, pageSize: 50 })])
    const openable = (list.data?.records ?? []).filter((box) => standingOf(box).canOpen)
    if (succeeded(list)) waiting.value = openable.length
    // A member who is looking at something else hears of it the next time.
    if (!succeeded(news) || !news.data || isDimmed.value) return
    const { blindBoxNo, blindBoxType, blindBoxTypeName } = news.data
    const canOpen = openable.some((box) => box.blindBoxNo === blindBoxNo)
    won.value = { colour: blindBoxType, name: blindBoxTypeName, canOpen }
    void call(boxes.told, { blindBoxNo })
  }
  usePolling(look, () => (memberId() === undefined ? undefined : every))

  return { won, waiting }
}
