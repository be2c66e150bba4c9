/*
 * Checks when `usePolling` sends requests, by counting them while a fake clock moves. `beforeEach`
 * starts a polling with an interval of 3000 ms, so its first request is already under way when a
 * test begins. The tests then hide the page, change the interval, reconnect or call `pollNow`, and
 * expect the next request at an exact time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { testRuntime } from '../runtime/testing'
import { usePolling } from './usePolling'

let runtime: ReturnType<typeof testRuntime>
let polling: ReturnType<typeof usePolling>
/** Each request takes a second. */
let requestCount: number
const intervalMs = ref<number | undefined>()
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

beforeEach(async () => {
  vi.useFakeTimers()
  runtime = testRuntime()
  requestCount = 0
  intervalMs.value = 3000
  const request = () => new Promise<void>((resolve) => void (requestCount++, setTimeout(resolve, 1000)))
  polling = runtime.setup(() => usePolling(request, intervalMs))
  await after(0)
})
afterEach(() => {
  runtime.close()
  vi.useRealTimers()
})

test('sends a request at once, and again some time after each response', async () => {
  expect(requestCount).toBe(1)
  // The response comes at 1000 ms and the interval counts from there, so the second request is due
  // at 4000 ms.
  await after(3990)
  expect(requestCount).toBe(1)
  await after(10)
  expect(requestCount).toBe(2)
})

test.each([
  ['page', () => runtime.cover(), () => runtime.uncover()],
  ['app', () => runtime.hideApp(), () => runtime.showApp()],
])(
  'pauses while the %s is hidden, and sends a request as soon as it is visible again',
  async (_, hide, show) => {
    await after(2000)
    hide()
    await after(60_000)
    expect(requestCount).toBe(1)
    show()
    await after(0)
    expect(requestCount).toBe(2)
    // The new request restarts the rhythm: 1000 ms until its response and 3000 ms of interval.
    await after(4000)
    expect(requestCount).toBe(3)
  },
)

test('pauses without an interval', async () => {
  intervalMs.value = undefined
  await after(60_000)
  expect(requestCount).toBe(1)
  intervalMs.value = 5000
  await after(0)
  expect(requestCount).toBe(2)
})

test('sends the request again at once after a reconnect', async () => {
  await after(500)
  runtime.reconnect()
  await after(0)
  expect(requestCount).toBe(2)
  // The first reconnect came during a request, this one between two: the second request was
  // answered at 1500 ms, and the next would be due at 4500 ms.
  await after(2000)
  runtime.reconnect()
  await after(0)
  expect(requestCount).toBe(3)
})

test('replaces a lost request, and sooner when the user waits for new data', async () => {
  // The polling from `beforeEach` gets its answers by itself. This one has requests that stay open
  // until the test resolves them, as if the response were lost.
  runtime.close()
  runtime = testRuntime()
  const pendingRequests: (() => void)[] = []
  const request = () => new Promise<void>((resolve) => void pendingRequests.push(resolve))
  polling = runtime.setup(() => usePolling(request, intervalMs))
  await after(3990)
  expect(pendingRequests).toHaveLength(1)
  await after(20)
  expect(pendingRequests).toHaveLength(2)
  // The second timeout is longer, since the connection may just be slow.
  await after(7900)
  expect(pendingRequests).toHaveLength(2)
  pendingRequests[1]?.()
  await after(3000)
  expect(pendingRequests).toHaveLength(3)

  const onResponse = vi.fn()
  void polling.pollNow().then(onResponse)
  // The third request is still open. With `pollNow` waiting it is replaced within 1520 ms, not
  // after about 4000 ms like the first one.
  await after(1520)
  expect(pendingRequests).toHaveLength(4)
  pendingRequests[3]?.()
  await after(0)
  expect(onResponse).toHaveBeenCalledOnce()
})

test('stops when the page closes', async () => {
  runtime.close()
  await after(60_000)
  expect(requestCount).toBe(1)
})

test('resolves pollNow with the response to a later request, and never sends two at once', async () => {
  const onResponse = vi.fn()
  void polling.pollNow().then(onResponse)
  void polling.pollNow()
  await after(1500)
  // The first request was sent before `pollNow`, so its response at 1000 ms doesn't count. It
  // makes way for the second request, which serves both calls and is answered at 2000 ms.
  expect([requestCount, onResponse.mock.calls.length]).toEqual([2, 0])
  await after(500)
  expect(onResponse).toHaveBeenCalledOnce()
  // The next request is due 3000 ms after that response, so the two calls have left no extra
  // request behind.
  await after(3000)
  expect(requestCount).toBe(3)
})
