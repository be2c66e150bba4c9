/*
 * Tests retries and preloading with fake timers and a fake `fetch`. Each address has a queue of
 * outcomes: a response arrives after 100 ms, silence ends only through the abort signal, and an
 * empty queue answers `done`. `requested` records the order of the requests. The file cache in
 * `chunks` outlives a test, so tests that fetch files need addresses of their own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pausePreloading } from './preloading'
import { fetchWithRetry } from './connection'
import { fetchFiles, preload } from './chunks'

/** How the requests for each address end, in order. */
let responses: Record<string, ('silence' | Response)[]> = {}
const requested: string[] = []

beforeEach(() => {
  vi.useFakeTimers()
  requested.length = 0
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    // Answered at once and not recorded, so it can't upset the expected lists.
    if (url === '/favicon.svg') return Promise.resolve(new Response())
    requested.push(url)
    const next = responses[url]?.shift() ?? new Response('done')
    return new Promise((resolve, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason))
      if (next !== 'silence') setTimeout(() => resolve(next), 100)
    })
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('repeats a request when its connection falls silent, and fails after the last attempt', async () => {
  responses = { '/once': ['silence'], '/always': ['silence', 'silence', 'silence'] }
  const once = fetchWithRetry('/once', {})
  const always = fetchWithRetry('/always', {}).catch(() => 'failed')
  // `/once` gets its answer on the second attempt. A fourth attempt for `/always` would find its
  // queue empty and succeed, so `failed` shows that it gave up before that.
  await vi.advanceTimersByTimeAsync(5000)
  expect(await (await once).text()).toBe('done')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await always).toBe('failed')
})

test('waits for a slow response as long as parts of it arrive', async () => {
  // Five parts, 3 seconds apart, take 15 seconds in all. A retry would show up as a second
  // `/slow`.
  const slow = new ReadableStream({
    async start(controller) {
      for (let part = 0; part < 5; part++) {
        await new Promise((resolve) => setTimeout(resolve, 3000))
        controller.enqueue(new Uint8Array(1))
      }
      controller.close()
    },
  })
  responses = { '/slow': [new Response(slow)] }
  const file = fetchFiles(['/slow'])
  await vi.advanceTimersByTimeAsync(16_000)
  await file
  expect(requested).toEqual(['/slow'])
})

test('does not repeat an aborted request', async () => {
  responses = { '/left': ['silence'] }
  const controller = new AbortController()
  const aborted = fetchWithRetry('/left', { signal: controller.signal }).catch(() => 'aborted')
  controller.abort()
  // Leaves time for further attempts, none of which may appear.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await aborted).toBe('aborted')
  expect(requested).toEqual(['/left'])
})

test('preloads one file at a time, pauses for requests of the user, and fetches needed files at once', async () => {
  responses = {}
  void preload(() => fetchFiles(['/a', '/b', '/c']))
  await vi.advanceTimersByTimeAsync(50)
  expect(requested).toEqual(['/a'])
  // `/a` is still loading at 50 ms. The pause lets it finish but holds back `/b`.
  const resume = pausePreloading()
  await vi.advanceTimersByTimeAsync(1000)
  expect(requested).toEqual(['/a'])
  // Files needed now ignore the pause and load side by side. `/c` is then already cached, so the
  // resumed preload requests only `/b`.
  await Promise.all([fetchFiles(['/c', '/d']), vi.advanceTimersByTimeAsync(200)])
  expect(requested).toEqual(['/a', '/c', '/d'])
  resume()
  await vi.advanceTimersByTimeAsync(1000)
  expect(requested).toEqual(['/a', '/c', '/d', '/b'])
})
