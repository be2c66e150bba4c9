/*
 * Checks how `usePages` loads, refreshes and recovers from failures, against a back end that
 * answers when the test says so. `createList` records each request with its page number, and the
 * test settles it with `answer` or `fail`. Both resolve after the list has processed the outcome,
 * so an `expect` behind the `await` sees the new state. Two tests page through an array instead.
 */
import { expect, test, vi } from 'vitest'
import { type Page, usePages } from './paging'

function createList(size: number) {
  const requests: {
    page: number
    answer: (page?: Page<string> | { code: number; msg: string }) => Promise<void>
    fail: () => Promise<void>
  }[] = []
  const list = usePages<string>(
    (page) =>
      new Promise((resolve, reject) => {
        // A timer callback runs after the promise callbacks, so by then `loadPages` has passed its
        // `catch`, `Promise.all` and `await`. Without this wait the old rows would still be there.
        const settled = () => new Promise<void>((done) => setTimeout(done))
        requests.push({
          page,
          answer: (rows) => (resolve(rows), settled()),
          fail: () => (reject(new Error('connection lost')), settled()),
        })
      }),
    size,
  )
  const last = () => requests.at(-1) ?? expect.fail('there is no request')
  return { list, requests, last }
}

test('loads page after page until one is short', async () => {
  const { list, requests, last } = createList(2)
  void list.loadMore()
  // Ignored, since page 1 is still loading. Two rows fill a page of size 2, so the list goes on;
  // the single row of page 2 ends it.
  void list.loadMore()
  await last().answer({ rows: ['a', 'b'] })
  void list.loadMore()
  await last().answer({ rows: ['c'] })
  void list.loadMore()
  expect(requests.map(({ page }) => page)).toEqual([1, 2])
  expect(list.rows.value).toEqual(['a', 'b', 'c'])
  expect(list.finished.value).toBe(true)
})

test('ends at the total number of rows if it is known', async () => {
  const { list, last } = createList(2)
  void list.loadMore()
  // One row is fewer than the page size of 2, but a known total takes precedence: 1 of 2 rows is
  // loaded.
  await last().answer({ rows: ['a'], total: 2 })
  expect(list.finished.value).toBe(false)
  void list.loadMore()
  await last().answer({ rows: ['b'], total: 2 })
  expect(list.finished.value).toBe(true)
})

test('loads a failed page again only after the failure was cleared', async () => {
  const { list, requests, last } = createList(1)
  void list.loadMore()
  await last().answer({ rows: ['a'] })
  // `answer` without rows resolves with undefined and `fail` rejects. Both count as a failure and
  // leave `nextPage` at 2, hence three requests for page 2.
  for (const outcome of ['answer', 'fail'] as const) {
    void list.loadMore()
    await last()[outcome]()
    void list.loadMore()
    expect(list.rows.value).toEqual(['a'])
    list.clearFailure()
  }
  void list.loadMore()
  await last().answer({ rows: ['b'] })
  expect(requests.map(({ page }) => page)).toEqual([1, 2, 2, 2])
  expect(list.rows.value).toEqual(['a', 'b'])
})

test('drops responses to requests from before a refresh', async () => {
  const { list, requests, last } = createList(1)
  void list.loadMore()
  await last().answer({ rows: ['old'] })
  void list.loadMore()
  void list.refresh()
  // `last()` is the refresh by now. This older request has an outdated `refreshCount`, so
  // `loadPages` returns before it touches rows or flags, and `refreshing` stays true.
  await requests[1]?.answer({ rows: ['late'] })
  expect(list.rows.value).toEqual(['old'])
  expect(list.refreshing.value).toBe(true)
  await last().answer({ rows: ['new'] })
  expect(list.rows.value).toEqual(['new'])
  expect([list.refreshing.value, list.loading.value]).toEqual([false, false])
  void list.loadMore()
  expect(last().page).toBe(2)
})

test('reloads all loaded pages in a quiet refresh', async () => {
  const all = ['d', 'c', 'b', 'a']
  const list = usePages(async (page) => ({ rows: all.slice(page * 2 - 2, page * 2), total: all.length }), 2)
  for (const _ of '12') await list.loadMore()
  // Turns d c b a into f e c b a. The refresh loads two pages, as many as before, so 4 of 5 rows
  // are there and the list is no longer finished.
  all.splice(0, 1, 'f', 'e')
  await list.refresh({ quiet: true })
  expect([list.rows.value, list.finished.value]).toEqual([['f', 'e', 'c', 'b'], false])
  await list.loadMore()
  expect([list.rows.value.at(-1), list.finished.value]).toEqual(['a', true])
  await list.refresh()
  expect(list.rows.value).toEqual(['f', 'e'])
})

test('keeps a refusal until the page has loaded', async () => {
  const { list, last } = createList(2)
  void list.loadMore()
  await last().answer({ code: 1, msg: 'Closed for an hour' })
  expect([list.failed.value, list.refusal.value?.msg]).toEqual([true, 'Closed for an hour'])
  void list.retry()
  await last().answer({ rows: ['a'] })
  expect([list.failed.value, list.refusal.value]).toEqual([false, undefined])
})

test('shows no row twice after new rows came on top, and keeps equal rows', async () => {
  const { list, last } = createList(2)
  void list.loadMore()
  await last().answer({ rows: ['c', 'b'], total: 5 })
  void list.loadMore()
  // The total rose from 5 to 6, so one row came on top and pushed `b` to this page. The first row
  // is compared with the last loaded one and dropped. On the next page the total stays 6, so both
  // `a` are kept.
  await last().answer({ rows: ['b', 'a'], total: 6 })
  void list.loadMore()
  await last().answer({ rows: ['a', 'a'], total: 6 })
  expect(list.rows.value).toEqual(['c', 'b', 'a', 'a', 'a'])
})

test.each(['id', 'otcOrderNo'])('recognises a changed row by its %s', async (name) => {
  const pages = [
    ['4 new', '3 sent'],
    ['3 done', '2 done'],
    ['2 done', '1 done'],
  ]
  // `advertiseNo` is equal in all rows, so it must not identify them: `id` and `otcOrderNo` come
  // first in `idFields`. '3 done' has a known id and is dropped, although its text differs from '3
  // sent'.
  const rowOf = (text: string) => ({ [name]: text.charAt(0), advertiseNo: 'of all', text })
  const list = usePages(async (page) => ({ rows: pages[page - 1]?.map(rowOf) ?? [], total: 4 }), 2)
  for (const _ of pages) await list.loadMore()
  expect(list.rows.value.map(({ text }) => text)).toEqual(['4 new', '3 sent', '2 done', '1 done'])
})

test('refreshes on return, unless the user has scrolled far down', async () => {
  // `setTimeout` stays real, because `answer` waits for it and would otherwise never resolve.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { list, requests, last } = createList(1)
  list.catchUp()
  expect(requests).toHaveLength(0) // not opened yet
  void list.loadMore()
  await last().answer({ rows: ['a'], total: 99 })
  vi.advanceTimersByTime(2000)
  list.catchUp()
  list.catchUp()
  await last().answer({ rows: ['b'], total: 99 })
  expect(list.rows.value).toEqual(['b'])
  // After the refresh one page is loaded, so 30 more make 31, one above `maxRefreshedPages`. The
  // 32 requests are the first, the refresh and these 30.
  for (let row = 1; row <= 30; row++) {
    void list.loadMore()
    await last().answer({ rows: [`${row}`], total: 99 })
  }
  vi.advanceTimersByTime(2000)
  list.catchUp()
  expect(requests).toHaveLength(32)
  vi.useRealTimers()
})

test('does not refresh on return just after a slow response', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const { list, requests, last } = createList(1)
  void list.loadMore()
  vi.advanceTimersByTime(5000)
  await last().answer({ rows: ['a'] })
  list.catchUp()
  expect(requests).toHaveLength(1)
  vi.useRealTimers()
})

test('keeps the end of the list during a quiet refresh, until more rows or a failure arrive', async () => {
  const { list, requests, last } = createList(2)
  void list.loadMore()
  await last().answer({ rows: [] })
  void list.refresh({ quiet: true })
  expect(list.finished.value).toBe(true)
  // The failure must reopen the finished list. `nextPage` is still 1, so `retry` loads page 1
  // again and page 2 follows.
  await last().fail()
  expect([list.finished.value, list.failed.value]).toEqual([false, true])
  void list.retry()
  await last().answer({ rows: ['a', 'b'] })
  expect(list.finished.value).toBe(false)
  void list.loadMore()
  expect(requests.at(-1)?.page).toBe(2)
})
