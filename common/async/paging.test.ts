import { expect, test, vi } from 'vitest'
import { type Page, usePages } from './paging'

/** A back end that answers when the test says so. */
function slowPages(size: number) {
  const asked: {
    page: number
    answer: (page?: Page<string> | { code: number; msg: string }) => Promise<void>
    lose: () => Promise<void>
  }[] = []
  const list = usePages<string>(
    (page) =>
      new Promise((resolve, reject) => {
        const settled = () => new Promise<void>((done) => setTimeout(done))
        asked.push({
          page,
          answer: (rows) => (resolve(rows), settled()),
          lose: () => (reject(new Error('the line is lost')), settled()),
        })
      }),
    size,
  )
  const last = () => asked.at(-1) ?? expect.fail('nothing was asked')
  return { list, asked, last }
}

test('pages follow each other until a short one', async () => {
  const { list, asked, last } = slowPages(2)
  void list.loadMore()
  void list.loadMore()
  await last().answer({ rows: ['a', 'b'] })
  void list.loadMore()
  await last().answer({ rows: ['c'] })
  void list.loadMore()
  expect(asked.map(({ page }) => page)).toEqual([1, 2])
  expect(list.rows.value).toEqual(['a', 'b', 'c'])
  expect(list.finished.value).toBe(true)
})

test('a total ends the list where it is known', async () => {
  const { list, last } = slowPages(2)
  void list.loadMore()
  await last().answer({ rows: ['a'], total: 2 })
  expect(list.finished.value).toBe(false)
  void list.loadMore()
  await last().answer({ rows: ['b'], total: 2 })
  expect(list.finished.value).toBe(true)
})

test('a failed page is asked again at the next touch, and only then', async () => {
  const { list, asked, last } = slowPages(1)
  void list.loadMore()
  await last().answer({ rows: ['a'] })
  for (const fail of ['answer', 'lose'] as const) {
    void list.loadMore()
    await last()[fail]()
    void list.loadMore()
    expect(list.rows.value).toEqual(['a'])
    list.clearFailure()
  }
  void list.loadMore()
  await last().answer({ rows: ['b'] })
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 2])
  expect(list.rows.value).toEqual(['a', 'b'])
})

test('a refresh drops what was asked before it', async () => {
  const { list, asked, last } = slowPages(1)
  void list.loadMore()
  await last().answer({ rows: ['old'] })
  void list.loadMore()
  void list.refresh()
  await asked[1]?.answer({ rows: ['late'] })
  expect(list.rows.value).toEqual(['old'])
  expect(list.refreshing.value).toBe(true)
  await last().answer({ rows: ['new'] })
  expect(list.rows.value).toEqual(['new'])
  expect([list.refreshing.value, list.loading.value]).toEqual([false, false])
  void list.loadMore()
  expect(last().page).toBe(2)
})

test('whoever has scrolled on stays there when the list is renewed quietly', async () => {
  const all = ['d', 'c', 'b', 'a']
  const list = usePages(async (page) => ({ rows: all.slice(page * 2 - 2, page * 2), total: all.length }), 2)
  for (const _ of '12') await list.loadMore()
  all.splice(0, 1, 'f', 'e')
  await list.refresh({ quiet: true })
  expect([list.rows.value, list.finished.value]).toEqual([['f', 'e', 'c', 'b'], false])
  await list.loadMore()
  expect([list.rows.value.at(-1), list.finished.value]).toEqual(['a', true])
  await list.refresh()
  expect(list.rows.value).toEqual(['f', 'e'])
})

test('a refusal is told until the page is there', async () => {
  const { list, last } = slowPages(2)
  void list.loadMore()
  await last().answer({ code: 1, msg: 'Closed for an hour' })
  expect([list.failed.value, list.refusal.value?.msg]).toEqual([true, 'Closed for an hour'])
  void list.retry()
  await last().answer({ rows: ['a'] })
  expect([list.failed.value, list.refusal.value]).toEqual([false, undefined])
})

test('what comes on top of the list meanwhile shows no row twice, and hides none that looks like another', async () => {
  const { list, last } = slowPages(2)
  void list.loadMore()
  await last().answer({ rows: ['c', 'b'], total: 5 })
  void list.loadMore()
  await last().answer({ rows: ['b', 'a'], total: 6 })
  void list.loadMore()
  await last().answer({ rows: ['a', 'a'], total: 6 })
  expect(list.rows.value).toEqual(['c', 'b', 'a', 'a', 'a'])
})

test.each(['id', 'otcOrderNo'])(
  'whatever else changes, a row with the same %s is the same row',
  async (name) => {
    const pages = [
      ['4 new', '3 sent'],
      ['3 done', '2 done'],
      ['2 done', '1 done'],
    ]
    const rowOf = (text: string) => ({ [name]: text.charAt(0), advertiseNo: 'of all', text })
    const list = usePages(async (page) => ({ rows: pages[page - 1]?.map(rowOf) ?? [], total: 4 }), 2)
    for (const _ of pages) await list.loadMore()
    expect(list.rows.value.map(({ text }) => text)).toEqual(['4 new', '3 sent', '2 done', '1 done'])
  },
)

test('whoever comes back sees what has changed, unless he has scrolled far down', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const { list, asked, last } = slowPages(1)
  list.catchUp()
  expect(asked).toHaveLength(0) // nobody has looked yet
  void list.loadMore()
  await last().answer({ rows: ['a'], total: 99 })
  vi.advanceTimersByTime(2000)
  list.catchUp()
  list.catchUp()
  await last().answer({ rows: ['b'], total: 99 })
  expect(list.rows.value).toEqual(['b'])
  for (let row = 1; row <= 30; row++) {
    void list.loadMore()
    await last().answer({ rows: [`${row}`], total: 99 })
  }
  vi.advanceTimersByTime(2000)
  list.catchUp()
  expect(asked).toHaveLength(32)
  vi.useRealTimers()
})

test('an end that somebody sees stays while the list is quietly asked for again, until there is more or nothing', async () => {
  const { list, asked, last } = slowPages(2)
  void list.loadMore()
  await last().answer({ rows: [] })
  void list.refresh({ quiet: true })
  expect(list.finished.value).toBe(true)
  await last().lose()
  expect([list.finished.value, list.failed.value]).toEqual([false, true])
  void list.retry()
  await last().answer({ rows: ['a', 'b'] })
  expect(list.finished.value).toBe(false)
  void list.loadMore()
  expect(asked.at(-1)?.page).toBe(2)
})
