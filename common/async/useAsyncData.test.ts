/*
 * Checks when `useAsyncData` loads, retries and pauses, and which state the user sees meanwhile.
 * `load` is a mock that fails unless a test gives it another outcome, and `open` sets up the
 * composable in a test runtime with `member` as its topic. The tests then move the fake clock,
 * change the member or the login, or reconnect, and compare the state and the number of calls.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Envelope } from '../backend/endpoint'
import { memberId } from '../runtime/runtime'
import { testRuntime } from '../runtime/testing'
import { useAsyncData, type AsyncData } from './useAsyncData'

let runtime: ReturnType<typeof testRuntime>
let list: AsyncData<string>
const member = ref<number | undefined>()
const load = vi.fn<() => Promise<boolean | Envelope<string>>>()
/**
 * The async variant also lets promise callbacks run, so `after(0)` is enough for a resolved `load`
 * to reach the state.
 */
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

async function open(): Promise<void> {
  list = runtime.setup(() => useAsyncData(load, () => member.value))
  await after(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  runtime = testRuntime()
  member.value = 1
  load.mockReset().mockResolvedValue(false)
})
afterEach(() => {
  runtime.close()
  vi.useRealTimers()
})

test('retries once before showing an error', async () => {
  await open()
  // One failure isn't visible yet. After the successful retry no refresh interval is set, so the
  // minute below adds no third call.
  expect(list.state).toBe('loading')
  load.mockResolvedValue(true)
  await after(2000)
  expect(list.state).toBe('loaded')
  await after(60_000)
  expect(load).toHaveBeenCalledTimes(2)
})

test('shows the second failure, and still retries', async () => {
  await open()
  await after(2000)
  expect(list.state).toBe('failed')
  load.mockResolvedValue(true)
  await after(5000)
  expect(list.state).toBe('loaded')
})

// The table is built before `beforeEach` and `open` have run, so `list` and `runtime` must be read
// inside the functions.
test.each([
  ['the user retries', () => void list.again()],
  ['the connection is back', () => runtime.reconnect()],
])('loads at once when %s', async (_, happen) => {
  await open()
  await after(60_000)
  const countBefore = load.mock.calls.length
  load.mockResolvedValue(true)
  happen()
  await after(0)
  expect([load.mock.calls.length - countBefore, list.state]).toEqual([1, 'loaded'])
})

test('refreshes after a reconnect until it succeeds', async () => {
  load.mockResolvedValue(true)
  await open()
  await after(60_000)
  // This failed refresh leaves the data in place but raises `reconnectAttempts`, so another
  // attempt follows. That one succeeds and sets it to 0, which ends the retries: 3 calls in all.
  load.mockResolvedValueOnce(false)
  runtime.reconnect()
  await after(0)
  expect([load.mock.calls.length, list.state]).toEqual([2, 'loaded'])
  await after(60_000)
  expect(load).toHaveBeenCalledTimes(3)
})

test('loads anew for another member, and drops the late response for the previous one', async () => {
  const respond: ((isSuccess: boolean) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => void respond.push(resolve)))
  await open()
  member.value = 2
  await after(0)
  expect(respond).toHaveLength(2)
  // `staleGuard` alone would accept this response, as no later one has arrived yet. It is dropped
  // because `topicCount` has changed with the member.
  respond[0]?.(true)
  await after(0)
  expect(list.state).toBe('loading')
  respond[1]?.(true)
  await after(0)
  expect(list.state).toBe('loaded')
})

test('loads nothing until there is a member', async () => {
  member.value = undefined
  await open()
  await after(60_000)
  expect(load).not.toHaveBeenCalled()
  load.mockResolvedValue(true)
  member.value = 3
  await after(0)
  expect(list.state).toBe('loaded')
  expect(load).toHaveBeenCalledOnce()
})

test('asks a guest to log in for a member’s own data', async () => {
  // `needsLogin` compares the topic with `memberId` by identity, so the function itself must be
  // passed, not a wrapper.
  const own = runtime.setup(() => useAsyncData(load, memberId))
  await after(0)
  expect([own.needsLogin, load.mock.calls.length]).toEqual([true, 0])
  load.mockResolvedValue(true)
  runtime.logIn('7')
  await after(0)
  expect(own).toMatchObject({ needsLogin: false, state: 'loaded' })
  // Needs no wait: the topic is watched with `flush: 'sync'`, so the data is gone as soon as the
  // member is.
  runtime.logIn()
  expect(own.needsLogin).toBe(true)
})

test('keeps the newest data when older responses arrive late or a refresh fails', async () => {
  const respond: ((response: Envelope<string>) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => void respond.push(resolve)))
  await open()
  respond[0]?.({ code: 0, data: 'first' })
  await after(0)
  void list.refresh()
  void list.refresh()
  // Once loaded, `refresh` sends a request without waiting for the one before, so two are under
  // way. The third response arrives first, and the second is then older than the last accepted
  // one.
  respond[2]?.({ code: 0, data: 'third' })
  await after(0)
  respond[1]?.({ code: 0, data: 'second' })
  await after(0)
  expect(list.data).toBe('third')
  void list.refresh()
  respond[3]?.({ code: 500, msg: 'Busy' })
  await after(0)
  expect(list).toMatchObject({ data: 'third', state: 'loaded', reason: '' })
})

test('removes the data after repeated refusals with mayEnd, but not after lost responses', async () => {
  load.mockResolvedValue({ code: 0, data: 'Pay 1,500' })
  const order = runtime.setup(() => useAsyncData(load, () => 1, { mayEnd: true }))
  order.keepFresh(5000)
  await after(0)
  load.mockResolvedValue({ code: 500, isLost: true })
  await after(60_000)
  // A single refusal followed by a success resets `refusals` to 0, so it doesn't add up with later
  // ones.
  load.mockResolvedValueOnce({ code: 500, msg: 'Busy' }).mockResolvedValueOnce({ code: 0, data: 'Pay 1,500' })
  await after(20_000)
  expect(order).toMatchObject({ state: 'loaded', data: 'Pay 1,500' })
  load.mockResolvedValue({ code: 1, msg: 'There is no such order' })
  // Covers up to 5000 ms until the next refresh, plus the retry after the first refusal, which
  // comes within 2000 ms. The second refusal in a row removes the data.
  await after(7000)
  expect(order).toMatchObject({ state: 'failed', data: undefined, reason: 'There is no such order' })
  load.mockResolvedValue({ code: 0, data: 'Pay 1,500' })
  await after(5000)
  expect(order.state).toBe('loaded')
})

test('shows a refusal at once, and still retries', async () => {
  load.mockResolvedValue({ code: 500, msg: 'Busy' })
  await open()
  expect(list).toMatchObject({ state: 'failed', reason: 'Busy', needsLogin: false })
  load.mockResolvedValue({ code: 0, data: 'rows' })
  await after(2000)
  expect(list).toMatchObject({ state: 'loaded', data: 'rows', reason: '' })
})

test('pauses after the session has ended, and loads after the next login', async () => {
  // This code asks for a login. With no member logged in, `nextDelayMs` returns undefined and
  // polling pauses instead of retrying.
  load.mockResolvedValue({ code: 4000, msg: 'Please log in' })
  await open()
  expect(list.needsLogin).toBe(true)
  await after(60_000)
  expect(load).toHaveBeenCalledOnce()
  // The login happens while the page is hidden, so the request has to follow when the page is
  // visible again. The topic stays 1; the login alone ends the pause.
  runtime.cover()
  load.mockResolvedValue({ code: 0, data: 'rows' })
  runtime.logIn('7')
  await after(0)
  runtime.uncover()
  await after(0)
  expect(list).toMatchObject({ state: 'loaded', data: 'rows', needsLogin: false })
})
