/*
 * Checks when useAnswer asks again and which answer it keeps. Each question stays open until the
 * test resolves it, so answers can arrive late or out of order, and the faked clock runs the
 * pauses between attempts.
 */
import type { Envelope } from '@common/backend/endpoint'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { testPage } from '../testing'
import { useAnswer } from './useAnswer'

/**
 * Stands in for a component: useAnswer registers its cleanup with the scope it runs in.
 */
let screen: EffectScope
beforeEach(() => {
  vi.useFakeTimers()
  testPage()
  screen = effectScope()
})
afterEach(() => {
  // Stopped while the timers are still faked, so a pending retry is cleared on the clock that set
  // it.
  screen.stop()
  vi.useRealTimers()
})

/** Each question waits for the test to answer it. */
function asked() {
  const questions: { resolve(answer: Envelope<string>): void }[] = []
  // The index is the order of asking; useAnswer asks question 0 by itself at once.
  const ask = () => new Promise<Envelope<string>>((resolve) => questions.push({ resolve }))
  const answer = screen.run(() => useAnswer(ask))
  if (!answer) throw new Error('the screen is gone')
  return { questions, answer }
}

test('a lost line is tried again by itself, a refusal only when somebody wants it', async () => {
  const { questions, answer } = asked()
  questions[0]?.resolve({ code: 500, isLost: true })
  await vi.advanceTimersByTimeAsync(2000)
  questions[1]?.resolve({ code: 500, msg: 'No such record' })
  // A whole minute passes, yet no third question follows the refusal.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(answer.reason).toBe('No such record')
  expect(questions).toHaveLength(2)

  void answer.again()
  questions[2]?.resolve({ code: 0, data: 'record' })
  await vi.advanceTimersByTimeAsync(0)
  expect(answer).toMatchObject({ data: 'record', reason: '' })
})

test('an older answer never follows a newer one, and a failure leaves what is there', async () => {
  const { questions, answer } = asked()
  // Asks while question 0 is still open, which makes that one's answer unwanted.
  void answer.renew()
  questions[1]?.resolve({ code: 0, data: 'new' })
  await vi.advanceTimersByTimeAsync(0)
  questions[0]?.resolve({ code: 0, data: 'old' })
  await vi.advanceTimersByTimeAsync(0)
  void answer.renew()
  questions[2]?.resolve({ code: 500 })
  await vi.advanceTimersByTimeAsync(0)
  expect(answer.data).toBe('new')
})
