/*
 * Loads the offered contract tasks with the member's progress, derives a deposit and a trade list
 * from them, and opens the box of a task. Opening sends the request, then fetches the task again,
 * because that second look supplies the prizes and settles a failed response. The lists are
 * computed from the shared activity data, so a refresh updates both.
 */
import { tasks } from '@common/backend/rewards'
import { useBusy } from '@common/async/busy'
import { succeeded } from '@common/backend/endpoint'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import type { BoxColour, BoxPrize } from '@common/records/rewards'
import { useAsyncData } from '@common/async/useAsyncData'
import { computed, shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { combineResponses } from '../combineResponses'
import { type ContractTask, contractTasks } from './tasks'

/** Opens the box of a task. `fetchTask` shows whether it is open after a lost response, and which prizes were in it. */
export function useContractBox(fetchTask: (task: ContractTask) => Promise<ContractTask | undefined>) {
  const { t } = useLanguage()
  const opened = shallowRef<{ colour: BoxColour; prizes: BoxPrize[] }>()
  const openingTaskType = shallowRef(0)
  const { run } = useBusy()

  const open = (task: ContractTask) =>
    run(async () => {
      openingTaskType.value = task.type
      const response = await call(tasks.openContractBox, { taskType: task.type })
      const currentTask = await fetchTask(task)
      // If the task could not be fetched, the tapped one stands in; when its prizes are empty, a
      // message is shown instead of a box.
      const { prizes } = currentTask ?? task
      // A failed response counts as a failure only if the fetched task is not open either.
      if (!succeeded(response) && !currentTask?.isOpened)
        toast(response.msg || t('activity.pls-try-again-later'))
      else if (prizes.length) opened.value = { colour: task.box, prizes }
      else toast(t('activity.openedBefore'))
      openingTaskType.value = 0
    })

  return { opened, openingTaskType, open, close: () => void (opened.value = undefined) }
}

export function useContractTasks() {
  const load = () => combineResponses([call(tasks.contracts), call(tasks.contractsProgress)])
  const activity = useAsyncData(load, () => memberId() ?? 'guest')
  usePageVisibility().onReturn(activity.refresh)

  // Empty records stand in until data arrives, which gives an empty list.
  const createTaskList = (kind: ContractTask['kind']) =>
    computed(() => contractTasks(kind, activity.data?.offered ?? {}, activity.data?.progress ?? {}))

  const box = useContractBox(async ({ kind, type }) => {
    // Loads directly because the result is needed here; the refresh for the lists is not awaited,
    // so the box does not wait for it.
    const { data } = await load()
    void activity.refresh()
    // Found by type, not by position: the list is sorted by isReached, so a task may have moved
    // since the tap.
    return data && contractTasks(kind, data.offered, data.progress).find((task) => task.type === type)
  })

  return { activity, deposits: createTaskList('Deposit'), trades: createTaskList('Trade'), ...box }
}
