import { shallowRef } from 'vue'
import { succeeded, type Envelope } from '../backend/endpoint'
import { monotonicNow } from '../time/monotonicNow'

export interface Page<Row> {
  rows: readonly Row[]
  /** Rows on all pages, where the back end counts them. */
  total?: number | null
  /** Given where the back end counts pages instead. */
  isLast?: boolean
}

export function countedPage<Row>(
  response: Envelope<{ records: readonly Row[]; pages: number; total?: number }>,
  pageNo: number,
): Page<Row> | Envelope {
  if (!succeeded(response)) return response
  const { records = [], pages = 0, total } = response.data ?? {}
  return { rows: records, total, isLast: pageNo >= pages }
}

/** Calls have one pair of names or the other. */
interface CountedRows<Row> {
  content?: readonly Row[]
  totalElements?: number
  records?: readonly Row[]
  total?: number
}

export function pageOf<Row>(response: Envelope<CountedRows<Row>>): Page<Row> | Envelope {
  if (!succeeded(response)) return response
  const { content, totalElements, records, total } = response.data ?? {}
  return { rows: content ?? records ?? [], total: totalElements ?? total }
}

export const mapPage = <From, Row>(page: Page<From> | Envelope, convert: (row: From) => Row) =>
  'rows' in page ? { ...page, rows: page.rows.map(convert) } : page

/** A quiet refresh loads up to this many pages again, to keep the scroll position. */
const maxRefreshedPages = 30
/** Counted from the last response: a slow list would be fetched twice otherwise. */
const minRefreshIntervalMs = 300

/** The first of these fields that a record has identifies it. Bills have none. */
const idFields = ['id', 'orderId', 'otcOrderNo', 'advertiseNo', 'couponNo', 'blindBoxNo', 'luckyMoneyNo']
const findId = (row: unknown): unknown => idFields.map((name) => Object(row)[name]).find(Boolean)

/**
 * Holds the rows of a list that grows page by page; `RecordList` shows it. `load` resolves with a page, with a refusal, or
 * with nothing. An empty, short or last page ends the list.
 *
 * Call `loadMore` when the end comes into sight. After a failure it does nothing until `clearFailure` or `retry`, so a lost
 * connection causes no loop.
 */
export function usePages<Row>(
  load: (page: number, size: number) => Promise<Page<Row> | Envelope | undefined>,
  size = 20,
) {
  const rows = shallowRef<readonly Row[]>([])
  const loading = shallowRef(false)
  const refreshing = shallowRef(false)
  const finished = shallowRef(false)
  const failed = shallowRef(false)
  /** Why the exchange refused a page; nothing for a lost connection. */
  const refusal = shallowRef<Envelope>()
  /** The last refresh has failed, so the rows may be out of date. */
  const isOld = shallowRef(false)
  let nextPage = 1
  let refreshCount = 0
  let respondedAt = 0
  let lastTotal: Page<Row>['total']

  /**
   * Drops rows that the list has already: a new record on top moves the last rows of a page to the next one. Rows without an
   * id may be equal, so these are only compared with as many rows as have been added on top.
   */
  function withoutKnownRows({ rows: newRows, total }: Page<Row>): readonly Row[] {
    const ids = new Set(rows.value.map(findId))
    const addedCount = Math.max(0, (total ?? 0) - (lastTotal ?? total ?? 0))
    const lastRows = new Set(
      (addedCount ? rows.value.slice(-addedCount) : []).map((row) => JSON.stringify(row)),
    )
    return newRows.filter((row, index) => {
      const id = findId(row)
      return id === undefined ? index >= addedCount || !lastRows.has(JSON.stringify(row)) : !ids.has(id)
    })
  }

  async function loadPages(count = 1) {
    const refreshOfRequest = refreshCount
    loading.value = true
    const requests = Array.from({ length: count }, (_, index) =>
      load(nextPage + index, size).catch(() => undefined),
    )
    const responses = await Promise.all(requests)
    if (refreshOfRequest !== refreshCount) return
    respondedAt = monotonicNow()
    for (const response of responses) {
      const page = response && 'rows' in response ? response : undefined
      failed.value = !page
      refusal.value = response && !('rows' in response) && !response.isLost ? response : undefined
      if (page) append(page)
      if (!page || finished.value) break
    }
    if (failed.value) finished.value = false
    isOld.value = failed.value && nextPage === 1 && rows.value.length > 0
    loading.value = refreshing.value = false
  }

  function append(page: Page<Row>) {
    rows.value = nextPage === 1 ? page.rows : [...rows.value, ...withoutKnownRows(page)]
    lastTotal = page.total
    finished.value = page.isLast ?? isLastPage(page, rows.value.length, size)
    nextPage++
  }

  async function loadMore(): Promise<void> {
    if (!loading.value && !finished.value && !failed.value) await loadPages()
  }

  function clearFailure(): void {
    failed.value = false
  }

  async function retry(): Promise<void> {
    if (failed.value && !loading.value) await loadPages()
  }

  /**
   * Loads the list from its beginning, and drops a response under way. `clear` removes the old rows at once, for example for
   * another filter. `quiet` shows no sign of it and keeps the scroll position.
   */
  async function refresh({ clear = false, quiet = false } = {}): Promise<void> {
    const pageCount = quiet && !clear ? Math.min(nextPage - 1, maxRefreshedPages) : 1
    refreshCount++
    nextPage = 1
    refreshing.value = !quiet
    if (clear || !quiet) finished.value = failed.value = false
    if (clear) rows.value = []
    await loadPages(Math.max(1, pageCount))
  }

  /** Call it when the user returns to the list. Does nothing after they have scrolled so far that they would lose their place. */
  function catchUp(): void {
    const canRefresh = respondedAt > 0 && !loading.value && nextPage - 1 <= maxRefreshedPages
    if (canRefresh && monotonicNow() - respondedAt > minRefreshIntervalMs) void refresh({ quiet: true })
  }

  return {
    rows,
    loading,
    refreshing,
    finished,
    failed,
    refusal,
    isOld,
    loadMore,
    clearFailure,
    retry,
    refresh,
    catchUp,
  }
}

function isLastPage({ rows, total }: Page<unknown>, loadedCount: number, size: number): boolean {
  if (!rows.length) return true
  // Written so that an invalid total ends the list, too. Otherwise it would load the same page for ever.
  return total == null ? rows.length < size : !(loadedCount < total)
}

export type Pages<Row> = ReturnType<typeof usePages<Row>>
