import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pausePreloading } from './preloading'
import { fetchWithRetry } from './connection'
import { fetchFiles, preload } from './parts'

/** By address, how each request for it ends: with a response, or in silence. */
let responses: Record<string, ('silence' | Response)[]> = {}
const requested: string[] = []

beforeEach(() => {
  vi.useFakeTimers()
  requested.length = 0
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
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

test('sends a request again when its connection falls silent, and fails when all do', async () => {
  responses = { '/once': ['silence'], '/always': ['silence', 'silence', 'silence'] }
  const once = fetchWithRetry('/once', {})
  const always = fetchWithRetry('/always', {}).catch(() => 'failed')
  await vi.advanceTimersByTimeAsync(5000)
  expect(await (await once).text()).toBe('done')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await always).toBe('failed')
})

test('waits for a slow response as long as parts of it arrive', async () => {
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

test('does not repeat a request that its caller has aborted', async () => {
  responses = { '/left': ['silence'] }
  const end = new AbortController()
  const left = fetchWithRetry('/left', { signal: end.signal }).catch(() => 'aborted')
  end.abort()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await left).toBe('aborted')
  expect(requested).toEqual(['/left'])
})

test('preloads one file after the other while nothing is awaited, and at once what is needed meanwhile', async () => {
  responses = {}
  void preload(() => fetchFiles(['/a', '/b', '/c']))
  await vi.advanceTimersByTimeAsync(50)
  expect(requested).toEqual(['/a'])
  const letGo = pausePreloading()
  await vi.advanceTimersByTimeAsync(1000)
  expect(requested).toEqual(['/a'])
  await Promise.all([fetchFiles(['/c', '/d']), vi.advanceTimersByTimeAsync(200)])
  expect(requested).toEqual(['/a', '/c', '/d'])
  letGo()
  await vi.advanceTimersByTimeAsync(1000)
  expect(requested).toEqual(['/a', '/c', '/d', '/b'])
})
