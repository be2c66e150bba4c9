import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Page, usePages } from '../async/paging'
import { shared } from '../texts/en/shared'
import { translate, setDictionary } from '../texts/translate'
import { testRuntime } from '../runtime/testing'
import RecordList from './RecordList.vue'

/** The browser looks at the end of the list; here it says when it has come into sight. */
let seeEnd: (...before: boolean[]) => void
let answers: (Page<number> | { code: number } | undefined)[]
let half: ReturnType<typeof testRuntime>

beforeEach(() => {
  half = testRuntime()
  setDictionary(() => shared)
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: (entries: { isIntersecting: boolean }[]) => void) {
        seeEnd = (...before) => tell([...before, true].map((isIntersecting) => ({ isIntersecting })))
      }
      observe() {}
      unobserve() {}
      disconnect() {}
    },
  )
})
afterEach(() => vi.unstubAllGlobals())

function list(...given: typeof answers) {
  answers = given
  const pages = usePages<number>(async () => answers.shift(), 2)
  return mount(RecordList<number>, {
    props: { pages, keyOf: (row: number) => row },
    slots: { default: ({ row }: { row: number }) => `record ${row}` },
  })
}

async function reachEnd() {
  seeEnd()
  await flushPromises()
}

/** As the user sees them, and not only those that the list still knows of. */
const rowsOf = (view: ReturnType<typeof list>) =>
  [...view.element.querySelectorAll('.record')].map((row) => row.textContent?.trim())

test('the next page follows when the end comes into sight', async () => {
  const view = list({ rows: [1, 2] }, { rows: [3], isLast: true })
  expect(view.find('.record-skeleton').exists()).toBe(true)
  await reachEnd()
  expect(rowsOf(view)).toEqual(['record 1', 'record 2'])
  await reachEnd()
  await reachEnd()
  expect(rowsOf(view)).toEqual(['record 1', 'record 2', 'record 3'])
})

test('refreshes its records after an outage', async () => {
  const view = list({ rows: [1], isLast: true }, { rows: [2, 1], isLast: true })
  await reachEnd()
  await new Promise((resolve) => setTimeout(resolve, 350))
  half.reconnect()
  await flushPromises()
  expect(rowsOf(view)).toEqual(['record 2', 'record 1'])
})

test('two records that are alike stay two when others come on top of them', async () => {
  const view = list({ rows: [1, 1, 2] }, { rows: [3, 1, 1] })
  await reachEnd()
  await view.props('pages').refresh({ quiet: true })
  await flushPromises()
  expect(rowsOf(view)).toEqual(['record 3', 'record 1', 'record 1'])
})

test('the next page follows although the end was out of sight a moment ago', async () => {
  const view = list({ rows: [1, 2] })
  seeEnd(false)
  await flushPromises()
  expect(rowsOf(view)).toHaveLength(2)
})

test('a page that did not come is asked for again by a touch, and by itself after a while', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const view = list({ rows: [1, 2] }, undefined, undefined, undefined, { rows: [3, 4] }, undefined, {
    rows: [5],
  })
  await reachEnd()
  await reachEnd()
  await reachEnd()
  expect([rowsOf(view).length, answers.length]).toEqual([2, 5])

  await vi.advanceTimersByTimeAsync(2000)
  expect([view.find('.failed').exists(), answers.length]).toEqual([true, 4])
  half.reconnect()
  await flushPromises()
  expect([view.find('.failed').exists(), answers.length]).toEqual([true, 3])
  await vi.advanceTimersByTimeAsync(10_000)
  expect(rowsOf(view)).toHaveLength(4)

  await reachEnd()
  vi.useRealTimers()
  await view.get('.failed button').trigger('click')
  await reachEnd()
  expect(rowsOf(view)).toHaveLength(5)
})

test('an empty list says so', async () => {
  const view = list({ rows: [] })
  await reachEnd()
  expect(view.find('.empty').exists()).toBe(true)
})

test.each([
  ['the first page', []],
  ['a later page', [{ rows: [1, 2] }]],
])('a session that ends before %s asks for the login, and then the list goes on', async (_, before) => {
  const view = list(...before, { code: 4000 }, { rows: [3], isLast: true })
  for (let page = 0; page <= before.length; page++) await reachEnd()
  expect(view.get('button').text()).toBe(translate('Login'))
  half.reconnect()
  await reachEnd()
  expect(answers).toHaveLength(1)

  half.cover()
  half.logIn('7')
  await flushPromises()
  expect(answers).toHaveLength(1)
  half.uncover()
  await flushPromises()
  expect(rowsOf(view).at(-1)).toBe('record 3')
})
