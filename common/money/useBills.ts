import { reactive } from 'vue'
import { succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { pageOf, usePages } from '../async/paging'
import { accounts, type AccountKind, type BillRecord, type BillType } from '../records/wallets'
import { filterFields, unitsOnChains, useFilters } from './useFilters'

/** A group of bills as a whole, or one kind of them. */
export interface ChosenType {
  name?: string
  group?: number
  kind?: number
}

/** The bills of one account, or of all, for `AccountBills`. They may begin with one kind alone. */
export function useBills(account?: AccountKind, kind?: number) {
  const types = reactive({
    chosen: { kind } as ChosenType,
    groups: [] as readonly BillType[],
    /** Of all groups. */
    kinds: [] as readonly BillType[],

    /** Asks for them until they are there: once now, and whenever the member wants to see them. */
    async load(): Promise<void> {
      if (types.kinds.length) return
      const answer = await call(wallets.billTypes, { tradeType: account })
      if (!succeeded(answer)) return
      types.groups = answer.data?.firstLevelBillTypeList ?? []
      types.kinds = answer.data?.secondLevelBillTypeList ?? []
      nameFirstKind()
    },
    choose(type: ChosenType): void {
      types.chosen = type
      startOver()
    },
  })

  /** A kind that this account's bills don't have narrows nothing. */
  function nameFirstKind(): void {
    if (kind === undefined || types.chosen.kind !== kind) return
    const name = types.kinds.find(({ billType }) => billType === kind)?.billTypeName
    if (name) types.chosen = { name, kind }
    else types.choose({})
  }

  const pages = usePages<BillRecord>(async (pageNo, pageSize) => {
    const answer = await call(wallets.billList, {
      ...filterFields(filters),
      symbol: filters.coin,
      memberId: '',
      firstLevelBillType: types.chosen.group,
      secondLevelBillType: types.chosen.kind,
      tradeType: account,
      pageNo,
      pageSize,
    })
    return pageOf(answer)
  })
  const startOver = () => void pages.refresh({ clear: true })
  const filters = useFilters(startOver, account === accounts.defi ? unitsOnChains : undefined)
  void types.load()

  return { pages, filters, types }
}
