import { type Envelope, succeeded } from '@common/backend/endpoint'
import { usePages } from '@common/paging'
import { reactive } from 'vue'

export interface Listing {
  pageNo: number
  pageSize: number
}

type RowOf<Data> = Data extends { records: (infer Row)[] } | { content: (infer Row)[] } ? Row : unknown

/**
 * The pages of a list that a service answers, for `List`. A page that couldn't be had is asked again at the next touch
 * of the list: never skipped, never in a loop. `keys` names the answer's fields where they aren't `records` and
 * `total`.
 */
export function useLoadData<Query extends Listing, Data>(
  fetch: (query: Query) => Promise<Envelope<Data>>,
  query: Partial<Query> = {},
  { recordsKey = 'records', totalKey = 'total' } = {},
) {
  const { pageSize = 30 } = query
  let filter = { ...query }
  let startsOver = false

  const { rows, loading, refreshing, finished, failed, more, refresh } = usePages<RowOf<Data>>(
    async (pageNo, size) => {
      const answer = await fetch({ pageSize: size, ...filter, pageNo } as Query)
      if (!succeeded(answer)) return undefined
      const { [recordsKey]: list, [totalKey]: total } = (answer.data ?? {}) as Record<string, unknown>
      return { rows: Array.isArray(list) ? list : [], total: total == null ? undefined : Number(total) }
    },
    pageSize,
  )

  function onRefresh(clear = false): Promise<void> {
    startsOver = false
    return refresh({ clear })
  }

  return {
    loadData: reactive({ loading, refreshing, finished, failed, list: rows }),
    onLoad: () => (startsOver ? onRefresh() : more()),
    onRefresh,
    /** The next load begins with the first page. */
    onReset: () => void (startsOver = true),
    /** Changes the filter; the next load uses it. */
    setQueryData: (fields: Partial<Query>) => void (filter = { ...filter, ...fields }),
  }
}
