/*
 * Holds the state of a list of bills: its pages, its filters and the chosen type. A change of a
 * filter or of the type clears the pages and loads them again, and each request reads both at the
 * time it is sent. The types are requested during the setup, independently of the bills.
 */
import { reactive } from 'vue'
import { succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { pageOf, usePages } from '../async/paging'
import { accounts, type AccountKind, type BillRecord, type BillType } from '../records/wallets'
import { filterFields, fetchChainCoins, useFilters } from './useFilters'

export interface ChosenType {
  name?: string
  group?: number
  kind?: number
}

/** Without `account`, loads the bills of all accounts. `kind` preselects a type. */
export function useBills(account?: AccountKind, kind?: number) {
  const types = reactive({
    chosen: { kind } as ChosenType,
    groups: [] as readonly BillType[],
    kinds: [] as readonly BillType[],

    /** Called again when the picker opens, in case it has failed. */
    async load(): Promise<void> {
      if (types.kinds.length) return
      const response = await call(wallets.billTypes, { tradeType: account })
      if (!succeeded(response)) return
      types.groups = response.data?.firstLevelBillTypeList ?? []
      types.kinds = response.data?.secondLevelBillTypeList ?? []
      nameInitialKind()
    },
    choose(type: ChosenType): void {
      types.chosen = type
      reload()
    },
  })

  // Adds the name to the preselected type once the types are known. Does nothing if another type
  // has been chosen while they were loading. A found name doesn't change the query, so the bills
  // aren't loaded again; if the kind isn't in the list, the choice is emptied through `choose`,
  // which does reload them.
  function nameInitialKind(): void {
    if (kind === undefined || types.chosen.kind !== kind) return
    const name = types.kinds.find(({ billType }) => billType === kind)?.billTypeName
    if (name) types.chosen = { name, kind }
    else types.choose({})
  }

  // Uses `filters`, which is declared further down, so `usePages` must not run this function
  // before the setup has got there.
  const pages = usePages<BillRecord>(async (pageNo, pageSize) => {
    const response = await call(wallets.billList, {
      ...filterFields(filters),
      symbol: filters.coin,
      memberId: '',
      firstLevelBillType: types.chosen.group,
      secondLevelBillType: types.chosen.kind,
      tradeType: account,
      pageNo,
      pageSize,
    })
    return pageOf(response)
  })
  const reload = () => void pages.refresh({ clear: true })
  const filters = useFilters(reload, account === accounts.defi ? fetchChainCoins : undefined)
  void types.load()

  return { pages, filters, types }
}
