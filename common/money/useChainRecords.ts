import { reactive } from 'vue'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { pageOf, usePages } from '../async/paging'
import { pollRows } from '../views/pollRows'
import { type ChainEntry, type ChainKind, statusOf } from './chainRecords'
import { useCancelWithdrawal } from './useCancelWithdrawal'
import { filterFields, useFilters } from './useFilters'

type Status = ChainEntry['status'] | ''

/** The member's deposits or withdrawals, for `ChainRecords`. */
export function useChainRecords(kind: ChainKind) {
  const state = reactive({ status: '' as Status })

  const pages = usePages<ChainEntry>(async (pageNo, pageSize) => {
    const wanted = { ...filterFields(filters), status: state.status, pageNo, pageSize }
    return kind === 'deposit'
      ? pageOf(await call(wallets.rechargeList, wanted))
      : pageOf(await call(wallets.withdrawList, wanted))
  })
  pollRows(pages, (entry) => {
    const status = statusOf(kind, entry)
    return status !== undefined && !status.end
  })
  const startOver = () => void pages.refresh({ clear: true })
  const filters = useFilters(startOver)

  return {
    kind,
    pages,
    filters,
    /** Of the records that are shown; empty: all. */
    state,
    filterStatus(status: Status): void {
      state.status = status
      startOver()
    },
    cancelling: useCancelWithdrawal(() => void pages.refresh()),
  }
}
