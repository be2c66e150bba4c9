/*
 * Holds a list of deposits or withdrawals with its filters, and tells `pollRows` which rows are
 * still under way. A change of a filter or of the status clears the list and loads it again,
 * whereas a cancellation refreshes it without `clear`.
 */
import { reactive } from 'vue'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { pageOf, usePages } from '../async/paging'
import { pollRows } from '../views/pollRows'
import { type ChainEntry, type ChainKind, statusOf } from './chainRecords'
import { useCancelWithdrawal } from './useCancelWithdrawal'
import { filterFields, useFilters } from './useFilters'

type Status = ChainEntry['status'] | ''

export function useChainRecords(kind: ChainKind) {
  const state = reactive({ status: '' as Status })

  const pages = usePages<ChainEntry>(async (pageNo, pageSize) => {
    // Built anew for each page, so it has the current choice. `filters` is declared below, so no
    // page may be requested before that line has run.
    const query = { ...filterFields(filters), status: state.status, pageNo, pageSize }
    return kind === 'deposit'
      ? pageOf(await call(wallets.rechargeList, query))
      : pageOf(await call(wallets.withdrawList, query))
  })
  pollRows(pages, (entry) => {
    const status = statusOf(kind, entry)
    return status !== undefined && !status.end
  })
  const reload = () => void pages.refresh({ clear: true })
  const filters = useFilters(reload)

  return {
    kind,
    pages,
    filters,
    state,
    filterStatus(status: Status): void {
      state.status = status
      reload()
    },
    cancelling: useCancelWithdrawal(() => void pages.refresh()),
  }
}
