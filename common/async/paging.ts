import { shallowRef } from 'vue'
import { succeeded, type Envelope } from '../backend/endpoint'
import { monotonicNow } from '../time/monotonicNow'

export interface Page<Row> {
  rows: readonly Row[]
  /** How many rows there are on all pages, where the back end tells it. */
  total?: number | null
  /** Where it tells the number of pages instead. */
  isLast?: boolean
}

/** What `load` gives where the back end counts pages: 0 of them while there are no rows. */
export function countedPage<Row>(
  answer: Envelope<{ records: readonly Row[]; pages: number; total?: number }>,
  pageNo: number,
): Page<Row> | Envelope {
  if (!succeeded(answer)) return answer
  const { records = [], pages = 0, total } = answer.data ?? {}
  return { rows: records, total, isLast: pageNo >= pages }
}

/** Some lists call their rows and their number one way, some the other. */
interface Counted<Row> {
  content?: readonly Row[]
  totalElements?: number
  records?: readonly Row[]
  total?: number
}

/** What `load` gives where the back end counts rows. */
export function pageOf<Row>(answer: Envelope<Counted<Row>>): Page<Row> | Envelope {
  if (!succeeded(answer)) return answer
  const { content, totalElements, records, total } = answer.data ?? {}
  return { rows: content ?? records ?? [], total: totalElements ?? total }
}

/** A page with its rows as the list shows them; a refusal stays one. */
export const mapPage = <Given, Row>(page: Page<Given> | Envelope, draw: (row: Given) => Row) =>
  'rows' in page ? { ...page, rows: page.rows.map(draw) } : page

/** So many pages are renewed for somebody who has scrolled on: with fewer he would lose his place. */
const mostAtOnce = 30
/** What was asked for so short a time ago, in ms, is as it is. */
const moment = 300

/** Records have one of these, and the first that they have names them. Bills have none. */
const idNames = ['id', 'orderId', 'otcOrderNo', 'advertiseNo', 'couponNo', 'blindBoxNo', 'luckyMoneyNo']
const idOf = (row: unknown): unknown => idNames.map((name) => Object(row)[name]).find(Boolean)

/**
 * The pages of a list that grows as it is scrolled. `load` gives the refusal, or nothing, when the page couldn't be had.
 * The first page replaces the rows, later ones follow them; an empty, short or last page ends the list.
 *
 * Call `more` whenever the end comes into sight. After a failed page it does nothing until `retry`, which belongs on
 * the next touch of the list, or until `again` has had it: a lost line is never asked in a loop.
 *
 * `RecordList` does all that.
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
  /** What the exchange has said to the page that failed; nothing where the line was lost. */
  const refusal = shallowRef<Envelope>()
  /** The rows are those of an earlier time: what holds now couldn't be had. */
  const isOld = shallowRef(false)
  let next = 1
  let turn = 0
  let askedAt = 0
  let lastTotal: Page<Row>['total']

  /**
   * The list may have changed since its last page: a row that has come on top pushes one that is known on to this page.
   * Rows without an id may look alike, so of these only as many are held against each other as have been pushed.
   */
  function newOn({ rows: given, total }: Page<Row>): readonly Row[] {
    const ids = new Set(rows.value.map(idOf))
    const pushed = Math.max(0, (total ?? 0) - (lastTotal ?? total ?? 0))
    const last = new Set((pushed ? rows.value.slice(-pushed) : []).map((row) => JSON.stringify(row)))
    return given.filter((row, place) => {
      const id = idOf(row)
      return id === undefined ? place >= pushed || !last.has(JSON.stringify(row)) : !ids.has(id)
    })
  }

  /** So many pages come at once; those before the first that is missing count. */
  async function ask(count = 1) {
    const mine = turn
    loading.value = true
    askedAt = monotonicNow()
    const asked = Array.from({ length: count }, (_, place) => load(next + place, size).catch(() => undefined))
    for (const answer of await Promise.all(asked)) {
      if (mine !== turn) return
      const page = answer && 'rows' in answer ? answer : undefined
      failed.value = !page
      refusal.value = answer && !('rows' in answer) && !answer.isLost ? answer : undefined
      if (page) add(page)
      if (!page || finished.value) break
    }
    if (failed.value) finished.value = false
    isOld.value = failed.value && next === 1 && rows.value.length > 0
    loading.value = refreshing.value = false
  }

  function add(page: Page<Row>) {
    rows.value = next === 1 ? page.rows : [...rows.value, ...newOn(page)]
    lastTotal = page.total
    finished.value = page.isLast ?? isEnd(page, rows.value.length, size)
    next++
  }

  async function more(): Promise<void> {
    if (!loading.value && !finished.value && !failed.value) await ask()
  }

  function retry(): void {
    failed.value = false
  }

  /** Asks anew for a page that didn't come. The list goes on to say so until it is there. */
  async function again(): Promise<void> {
    if (failed.value && !loading.value) await ask()
  }

  /**
   * Starts over; an answer still under way is dropped. With `clear` the old rows go at once: another filter, say. The
   * user isn't told of a `quiet` one: the exchange has said that something changed. If he has scrolled on he stays
   * where he is.
   */
  async function refresh({ clear = false, quiet = false } = {}): Promise<void> {
    const known = quiet && !clear ? Math.min(next - 1, mostAtOnce) : 1
    turn++
    next = 1
    refreshing.value = !quiet
    // What a quiet one finds as it was stands still meanwhile.
    if (clear || !quiet) finished.value = failed.value = false
    if (clear) rows.value = []
    await ask(Math.max(1, known))
  }

  /** The user looks at the list again. If he has scrolled far down he keeps his place, and what he has there. */
  function catchUp(): void {
    const isWanted = askedAt > 0 && !loading.value && next - 1 <= mostAtOnce
    if (isWanted && monotonicNow() - askedAt > moment) void refresh({ quiet: true })
  }

  return {
    rows,
    loading,
    refreshing,
    finished,
    failed,
    refusal,
    isOld,
    more,
    retry,
    again,
    refresh,
    catchUp,
  }
}

function isEnd({ rows, total }: Page<unknown>, known: number, size: number): boolean {
  if (!rows.length) return true
  // A total that is no number ends it as well: else the same page would be asked for again and again.
  return total == null ? rows.length < size : !(known < total)
}

export type Pages<Row> = ReturnType<typeof usePages<Row>>
