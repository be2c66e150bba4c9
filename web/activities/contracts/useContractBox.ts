import { tasks } from '@common/backend/rewards'
import { useBusy } from '@common/async/busy'
import { succeeded } from '@common/backend/endpoint'
import { call, toast } from '@common/runtime/runtime'
import type { BoxColour, BoxPrize } from '@common/records/rewards'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import type { ContractTask } from './tasks'

/**
 * Opens the box of a task. `find` asks for the task as the exchange knows it now: that tells whether the box is open when
 * the answer got lost, and what was in it.
 */
export function useContractBox(find: (task: ContractTask) => Promise<ContractTask | undefined>) {
  const { t } = useLanguage()
  const opened = shallowRef<{ colour: BoxColour; prizes: BoxPrize[] }>()
  /** The task whose box the exchange is asked to open. */
  const asking = shallowRef(0)
  const { run } = useBusy()

  const open = (task: ContractTask) =>
    run(async () => {
      asking.value = task.type
      const answer = await call(tasks.openContractBox, { taskType: task.type })
      const now = await find(task)
      const { prizes } = now ?? task
      if (!succeeded(answer) && !now?.isOpened) toast(answer.msg || t('activity.pls-try-again-later'))
      else if (prizes.length) opened.value = { colour: task.box, prizes }
      else toast(t('activity.openedBefore'))
      asking.value = 0
    })

  return { opened, asking, open, close: () => void (opened.value = undefined) }
}
