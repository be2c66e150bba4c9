import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import type { Flow } from './codeStep'
import { useCodeStep } from './useCodeStep'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each<[string, Flow, unknown, number]>([
  ['a registration', 1, { code: 0 }, 60],
  ['a registration', 1, { code: 1 }, 0],
  ['a forgotten password', 2, { code: 1 }, 60],
  ['a forgotten password', 2, undefined, 0], // nothing was sent
])(
  'a new code for %s (flow %i) answered with %j has to be waited for %i seconds',
  async (_, flow, answer, wait) => {
    const requests = testPage(() => (answer ? { body: answer } : undefined))
    const request = { mail: 'anna@example.com' }
    const solve = vi.fn(async () => ({ text: 'proof', isPuzzle: true }))
    const { resend, secondsLeft } = useCodeStep(flow, 'mail', () => request, solve)

    await resend()
    expect(solve).not.toHaveBeenCalled() // a code is on its way
    await vi.advanceTimersByTimeAsync(60_000)
    await resend()
    expect(requests).toHaveLength(1)
    expect(secondsLeft.value).toBe(wait)
  },
)
