import { tasks } from '@common/backend/rewards'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { computed } from 'vue'
import { together } from '../combineResponses'
import { type ContractTask, tasksOf } from './tasks'
import { useContractBox } from './useContractBox'

/** What there is to be done with contracts for a box, and how the box of what is done is opened. */
export function useContractTasks() {
  const load = () => together([call(tasks.contracts), call(tasks.contractsProgress)])
  const activity = useAsyncData(load, () => memberId() ?? 'guest')
  usePageVisibility().onReturn(activity.renew)

  const ofKind = (kind: ContractTask['kind']) =>
    computed(() => tasksOf(kind, activity.data?.offered ?? {}, activity.data?.progress ?? {}))

  const box = useContractBox(async ({ kind, type }) => {
    const { data } = await load()
    void activity.renew()
    return data && tasksOf(kind, data.offered, data.progress).find((task) => task.type === type)
  })

  return { activity, deposits: ofKind('Deposit'), trades: ofKind('Trade'), ...box }
}
