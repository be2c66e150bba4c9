/*
 * Drives a record list through a stubbed `IntersectionObserver` and a queue of prepared responses.
 * `openList` fills the queue, each page request takes one response from its front, and `showEnd`
 * reports the end of the list as visible in place of the browser. The tests compare the rows in
 * the document, and often the number of responses left, which tells whether a request was made at
 * all.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Page, usePages } from '../async/paging'
import { shared } from '../texts/en/shared'
import { translate, setDictionary } from '../texts/translate'
import { testRuntime } from '../runtime/testing'
import RecordList from './RecordList.vue'

/** Reports that the end of the list has become visible, after the given earlier states. */
let showEnd: (...before: boolean[]) => void
/**
 * What is still to be answered, in order. `undefined` plays a failed request, and an object with a
 * `code` an error from the server. An empty queue also yields `undefined`, so a surplus request
 * looks like a failure.
 */
let responses: (Page<number> | { code: number } | undefined)[]
let runtime: ReturnType<typeof testRuntime>

beforeEach(() => {
  runtime = testRuntime()
  setDictionary(() => shared)
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(notify: (entries: { isIntersecting: boolean }[]) => void) {
        // The states arrive as one batch that ends with `true`: `showEnd(false)` delivers hidden
        // and visible together. It works only after a list has created its observer.
        showEnd = (...before) => notify([...before, true].map((isIntersecting) => ({ isIntersecting })))
      }
      observe() {}
      unobserve() {}
      disconnect() {}
    },
  )
})
afterEach(() => vi.unstubAllGlobals())

function openList(...given: typeof responses) {
  responses = given
  const pages = usePages<number>(async () => responses.shift(), 2)
  return mount(RecordList<number>, {
    props: { pages, keyOf: (row: number) => row },
    slots: { default: ({ row }: { row: number }) => `record ${row}` },
  })
}

async function scrollToEnd() {
  showEnd()
  await flushPromises()
}

/** Read from the document, so that rows left over by mistake count as well. */
const rowsOf = (view: ReturnType<typeof openList>) =>
  [...view.element.querySelectorAll('.record')].map((row) => row.textContent?.trim())

test('loads the next page when the end becomes visible', async () => {
  const view = openList({ rows: [1, 2] }, { rows: [3], isLast: true })
  expect(view.find('.record-skeleton').exists()).toBe(true)
  await scrollToEnd()
  expect(rowsOf(view)).toEqual(['record 1', 'record 2'])
  await scrollToEnd()
  await scrollToEnd()
  expect(rowsOf(view)).toEqual(['record 1', 'record 2', 'record 3'])
})

test('refreshes its records after an outage', async () => {
  const view = openList({ rows: [1], isLast: true }, { rows: [2, 1], isLast: true })
  await scrollToEnd()
  await new Promise((resolve) => setTimeout(resolve, 350))
  runtime.reconnect()
  await flushPromises()
  expect(rowsOf(view)).toEqual(['record 2', 'record 1'])
})

test('keeps both of two equal records when a refresh puts others above them', async () => {
  // `keyOf` returns the row itself, so the two records 1 share a key. Rows matched by key alone
  // would collapse into one or stay behind.
  const view = openList({ rows: [1, 1, 2] }, { rows: [3, 1, 1] })
  await scrollToEnd()
  await view.props('pages').refresh({ quiet: true })
  await flushPromises()
  expect(rowsOf(view)).toEqual(['record 3', 'record 1', 'record 1'])
})

test('loads the next page when the end becomes visible right after it was hidden', async () => {
  const view = openList({ rows: [1, 2] })
  showEnd(false)
  await flushPromises()
  expect(rowsOf(view)).toHaveLength(2)
})

test('retries a failed page on a tap, after a reconnect and by itself', async () => {
  // Only these two timers are faked, so that the retry delay can be skipped while everything else
  // runs as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const view = openList({ rows: [1, 2] }, undefined, undefined, undefined, { rows: [3, 4] }, undefined, {
    rows: [5],
  })
  await scrollToEnd()
  await scrollToEnd()
  await scrollToEnd()
  // Of seven responses, the first scroll takes the rows 1 and 2, and the second a failure. The
  // third takes none, because a visible end does not repeat a failed page.
  expect([rowsOf(view).length, responses.length]).toEqual([2, 5])

  await vi.advanceTimersByTimeAsync(2000)
  // One retry has run by itself and failed too, which leaves 4. The reconnect below uses up the
  // third failure without waiting for the timer.
  expect([view.find('.failed').exists(), responses.length]).toEqual([true, 4])
  runtime.reconnect()
  await flushPromises()
  expect([view.find('.failed').exists(), responses.length]).toEqual([true, 3])
  await vi.advanceTimersByTimeAsync(10_000)
  expect(rowsOf(view)).toHaveLength(4)

  await scrollToEnd()
  vi.useRealTimers()
  // The scroll before has met the last `undefined`, so the button is there again, and the tap
  // fetches row 5.
  await view.get('.failed button').trigger('click')
  await scrollToEnd()
  expect(rowsOf(view)).toHaveLength(5)
})

test('shows a placeholder for an empty list', async () => {
  const view = openList({ rows: [] })
  await scrollToEnd()
  expect(view.find('.empty').exists()).toBe(true)
})

test.each([
  ['the first page', []],
  ['a later page', [{ rows: [1, 2] }]],
])('asks for the login when the session ends before %s, and then continues', async (_, before) => {
  const view = openList(...before, { code: 4000 }, { rows: [3], isLast: true })
  // Runs once more than there are earlier pages, so the last round meets the error code.
  for (let page = 0; page <= before.length; page++) await scrollToEnd()
  expect(view.get('button').text()).toBe(translate('Login'))
  runtime.reconnect()
  await scrollToEnd()
  // Neither the reconnect nor the visible end asks again while the user is logged out: the last
  // response is untouched.
  expect(responses).toHaveLength(1)

  runtime.cover()
  runtime.logIn('7')
  await flushPromises()
  // The login alone is not enough. The list waits until it is uncovered before it continues.
  expect(responses).toHaveLength(1)
  runtime.uncover()
  await flushPromises()
  expect(rowsOf(view).at(-1)).toBe('record 3')
})
