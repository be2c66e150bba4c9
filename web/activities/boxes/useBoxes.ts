/*
 * Lists the member's mystery boxes in pages of ten and opens them. `open` puts the prize into
 * `opened`, where it stays until `close` clears it; if no prize comes back, a toast says why. Both
 * ways end in a quiet refresh of the list, as the box's state may have changed.
 */
import { succeeded } from '@common/backend/endpoint'
import { boxes } from '@common/backend/rewards'
import { countedPage, usePages } from '@common/async/paging'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import type { BoxColour, BoxPrize, MysteryBox } from '@common/records/rewards'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'

export function useBoxes() {
  const { t } = useLanguage()
  const boxPages = usePages<MysteryBox>(
    async (pageNo, pageSize) => countedPage(await call(boxes.list, { pageNo, pageSize }), pageNo),
    10,
  )
  const refresh = () => void boxPages.refresh({ quiet: true })
  // A `shallowRef` reacts only to a new object, so replace the whole value instead of adding to
  // `prizes`.
  const opened = shallowRef<{ colour: BoxColour; prizes: BoxPrize[] }>()
  // Names the box whose request is running, and is empty otherwise.
  const openingBoxNo = shallowRef('')
  const { run } = useBusy()

  const open = ({ blindBoxNo, blindBoxType }: MysteryBox) =>
    run(async () => {
      openingBoxNo.value = blindBoxNo
      // Safe to repeat after a lost response: the exchange opens a box only once.
      const response = await call(boxes.open, { blindBoxNo })
      if (succeeded(response) && response.data)
        opened.value = { colour: blindBoxType, prizes: [response.data] }
      else {
        // The list is asked before the message is chosen, so that a box opened earlier isn't
        // reported as a failure worth trying again.
        toast(t((await isBoxOpen(blindBoxNo)) ? 'activity.openedBefore' : 'activity.pls-try-again-later'))
        refresh()
      }
      openingBoxNo.value = ''
    })

  function close(): void {
    opened.value = undefined
    refresh()
  }

  return { boxPages, opened, openingBoxNo, open, close }
}

/** Some back ends refuse to open a box again instead of returning its prizes. */
async function isBoxOpen(blindBoxNo: string): Promise<boolean> {
  // Looks through a single page of up to 100 boxes. A box that isn't on it counts as not open, and
  // so does a failed request.
  const response = await call(boxes.list, { pageNo: 1, pageSize: 100 })
  const box =
    succeeded(response) && response.data?.records.find((candidate) => candidate.blindBoxNo === blindBoxNo)
  return box ? box.openFlag === 1 : false
}
