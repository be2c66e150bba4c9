/*
 * Pages through the bills of one list from `billLists`, ten at a time. A change of the kind or of
 * the other filters clears the pages and loads them anew.
 */
import { wallets } from '@common/backend/wallets'
import { call } from '@common/runtime/runtime'
import { filterFields, useFilters } from '@common/money/useFilters'
import { pageOf, usePages } from '@common/async/paging'
import type { BillRecord } from '@common/records/wallets'
import { shallowRef } from 'vue'
import type { OlderList } from './kinds'

export function useOlderBills({ account, kinds }: OlderList) {
  const type = shallowRef(kinds[0]?.code)

  // `filters` is declared further down because it needs `reload`, which needs `bills`; the loader
  // may run only after that.
  const bills = usePages<BillRecord>(async (pageNo, pageSize) => {
    const filter = { ...filterFields(filters), type: type.value, tradeType: account }
    return pageOf(await call(wallets.billList, { ...filter, pageNo, pageSize }))
  }, 10)
  const reload = () => void bills.refresh({ clear: true })
  const filters = useFilters(reload)

  function setType(code: number | string) {
    type.value = Number(code)
    reload()
  }

  return { bills, filters, type, setType }
}
