/*
 * Drives useCodeStep with fake timers, a faked exchange and a mocked app bridge. The tests cover
 * the wait between two codes, the retry after an accepted code, and the page that follows a check.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { webTexts } from '@common/texts/web'
import { useRootStore } from '../session/rootStore'
import { testPage } from '../testing'
import type { Flow } from '../verification/codePage'
import { useCodeStep } from './useCodeStep'

const { post, replace } = vi.hoisted(() => ({ post: vi.fn(), replace: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post, pages: { replace } }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each<[string, Flow, unknown, number]>([
  ['a registration', 1, { code: 0 }, 60],
  ['a registration', 1, { code: 1 }, 0],
  ['a forgotten password', 2, { code: 1 }, 60],
  ['a forgotten password', 2, undefined, 0], // nothing was sent
])(
  'after a new code for %s (flow %i) with the response %j, blocks another one for %i seconds',
  async (_, flow, response, wait) => {
    const requests = testPage(() => (response ? { body: response } : undefined))
    const request = { mail: 'anna@example.com' }
    const solve = vi.fn(async () => ({ text: 'proof', isPuzzle: true }))
    // Setup starts the first wait of 60 seconds, since the page opens right after a code was sent.
    const { resend, secondsLeft } = useCodeStep(flow, 'mail', () => request, solve)

    await resend()
    expect(solve).not.toHaveBeenCalled() // the first code was just sent
    // Lets the first wait run out, so that the next call really asks for a code.
    await vi.advanceTimersByTimeAsync(60_000)
    await resend()
    // The blocked first call must not have reached the exchange.
    expect(requests).toHaveLength(1)
    expect(secondsLeft.value).toBe(wait)
  },
)

test('passes the session to the app again on the next tap, without checking the code again', async () => {
  const session = { token: 'T', key: 'K', id: 7 }
  // A second check of the code would be refused, as a code is accepted once.
  const requests = testPage(() => ({
    body: requests.length === 1 ? { code: 0, data: session } : { code: 1 },
  }))
  const { code, submit } = useCodeStep(
    3,
    'mail',
    () => ({ mail: 'anna@example.com' }),
    async () => undefined,
  )
  code.value = '123456'
  for (let tap = 1; tap <= 2; tap++) {
    const done = submit()
    // finishLogin waits 5 seconds for the app to close the page, which the timers have to run
    // through.
    await vi.runAllTimersAsync()
    await done
  }
  expect(requests).toHaveLength(1)
  // One message for each tap, both with the session from the single response.
  expect(post.mock.calls.filter(([{ action }]) => action === 'login')).toEqual(
    Array(2).fill([expect.objectContaining(session)]),
  )
})

test.each([
  ['was switched off', { code: 0 }, 1],
  ["wasn't switched off", { code: 1, msg: 'Wrong code' }, 0],
  ['may have been switched off', undefined, 0],
])('opens the next page only if the authenticator %s', async (_, response, times) => {
  testPage(() => response && { body: response })
  useRootStore().setLanguage(webTexts('en'))
  // The mock is shared by the cases, so earlier calls would be counted too.
  replace.mockClear()
  // With flow 5, the change 'google' makes submit switch off the authenticator instead of merely
  // checking the code.
  const request = { mail: 'anna@example.com', change: 'google' }
  const { code, error, submit } = useCodeStep(
    5,
    'mail',
    () => request,
    async () => undefined,
  )
  code.value = '123456'
  const done = submit()
  await vi.runAllTimersAsync()
  await done
  expect(replace).toHaveBeenCalledTimes(times)
  // Without a clear success the page stays open and shows an error.
  expect(error.value === '').toBe(times === 1)
})
