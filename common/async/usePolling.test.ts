import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { testRuntime } from '../runtime/testing'
import { usePolling } from './usePolling'

let half: ReturnType<typeof testRuntime>
let polling: ReturnType<typeof usePolling>
/** What has been asked; each answers after a second. */
let asked: number
const every = ref<number | undefined>()
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

beforeEach(async () => {
  vi.useFakeTimers()
  half = testRuntime()
  asked = 0
  every.value = 3000
  const ask = () => new Promise<void>((resolve) => void (asked++, setTimeout(resolve, 1000)))
  polling = half.setup(() => usePolling(ask, every))
  await after(0)
})
afterEach(() => {
  half.close()
  vi.useRealTimers()
})

test('asks at once, and again a while after each answer', async () => {
  expect(asked).toBe(1)
  await after(3990)
  expect(asked).toBe(1)
  await after(10)
  expect(asked).toBe(2)
})

test.each([
  ['page', () => half.cover(), () => half.uncover()],
  ['app', () => half.hideApp(), () => half.showApp()],
])('rests while the %s is hidden, and asks at once when it is back', async (_, hide, show) => {
  await after(2000)
  hide()
  await after(60_000)
  expect(asked).toBe(1)
  show()
  await after(0)
  expect(asked).toBe(2)
  await after(4000)
  expect(asked).toBe(3)
})

test('asks nothing while there is nothing to ask for', async () => {
  every.value = undefined
  await after(60_000)
  expect(asked).toBe(1)
  every.value = 5000
  await after(0)
  expect(asked).toBe(2)
})

test('asks at once over a new line, and no longer waits for what was sent over the old one', async () => {
  await after(500)
  half.findNewWay()
  await after(0)
  expect(asked).toBe(2)
  await after(2000)
  half.findNewWay()
  await after(0)
  expect(asked).toBe(3)
})

test('an answer that never comes holds up nothing for long, least of all somebody who has just placed an order', async () => {
  half.close()
  half = testRuntime()
  const questions: (() => void)[] = []
  const ask = () => new Promise<void>((resolve) => void questions.push(resolve))
  polling = half.setup(() => usePolling(ask, every))
  await after(3990)
  expect(questions).toHaveLength(1)
  await after(20)
  expect(questions).toHaveLength(2)
  // A line may as well be slow, and would never be heard out.
  await after(7900)
  expect(questions).toHaveLength(2)
  questions[1]?.()
  await after(3000)
  expect(questions).toHaveLength(3)

  const shown = vi.fn()
  void polling.askNow().then(shown)
  await after(1520)
  expect(questions).toHaveLength(4)
  questions[3]?.()
  await after(0)
  expect(shown).toHaveBeenCalledOnce()
})

test('ends with its page', async () => {
  half.close()
  await after(60_000)
  expect(asked).toBe(1)
})

test('whoever asks now gets an answer from after his question, and nothing is asked twice at a time', async () => {
  const answered = vi.fn()
  void polling.askNow().then(answered)
  void polling.askNow()
  await after(1500)
  expect([asked, answered.mock.calls.length]).toEqual([2, 0])
  await after(500)
  expect(answered).toHaveBeenCalledOnce()
  await after(3000)
  expect(asked).toBe(3)
})
