import { succeeded } from '@common/backend/endpoint'
import { boxes } from '@common/backend/rewards'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import type { BoxColour, BoxPrize, MysteryBox } from '@common/records/rewards'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'

/** Opens mystery boxes, one at a time. `changed` is called when there may be an open one more. */
export function useOpening(changed: () => void) {
  const { t } = useLanguage()
  /** The box that is being looked into. */
  const opened = shallowRef<{ colour: BoxColour; prizes: BoxPrize[] }>()
  /** Its number while the exchange is asked. */
  const asking = shallowRef('')
  const { run } = useBusy()

  const open = ({ blindBoxNo, blindBoxType }: MysteryBox) =>
    run(async () => {
      asking.value = blindBoxNo
      // A box is opened once, however often that is asked for: so a lost answer can be fetched.
      const answer = await call(boxes.open, { blindBoxNo })
      if (succeeded(answer) && answer.data) opened.value = { colour: blindBoxType, prizes: [answer.data] }
      else {
        toast(t((await isOpen(blindBoxNo)) ? 'activity.openedBefore' : 'activity.pls-try-again-later'))
        changed()
      }
      asking.value = ''
    })

  function close(): void {
    opened.value = undefined
    changed()
  }

  return { opened, asking, open, close }
}

/** Some back ends refuse to tell a second time what was in a box. */
async function isOpen(blindBoxNo: string): Promise<boolean> {
  const answer = await call(boxes.list, { pageNo: 1, pageSize: 100 })
  const box = succeeded(answer) && answer.data?.records.find((each) => each.blindBoxNo === blindBoxNo)
  return box ? box.openFlag === 1 : false
}
