/*
 * Checks how a cancellation ends when its answer is a success, a refusal or lost, and when the
 * record then shows something else than the answer did. Each row combines an answer with the
 * status that the record has afterwards.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import type { Half } from '../halves/half'
import { wallets } from '../backend/wallets'
import { testHalf } from '../halves/testing'
import { sayFrom, textAt } from '../texts/say'
import { webTexts } from '../texts/web'
import { useCancelling } from './useCancelling'

beforeEach(() => sayFrom(() => texts))

const texts = webTexts('en')

// With status 4 the record shows the cancellation, so even a refused or lost answer ends in "done"
// with the message of a success. With status 1 the refusal stands and its own message is shown.
test.each<[string, Envelope, number, string, string]>([
  ['in time', { code: 0 }, 4, 'done', 'withdraw.cancelled'],
  ['too late', { code: 500, msg: 'It has been sent' }, 1, 'renew', 'It has been sent'],
  ['after another phone has done it', { code: 500, msg: 'Too late' }, 4, 'done', 'withdraw.cancelled'],
  ['into the void', { code: 500, isLost: true }, 0, 'done', 'outcomeUnknown'],
  ['without hearing the answer', { code: 500, isLost: true }, 4, 'done', 'withdraw.cancelled'],
])(
  'a withdrawal that is cancelled %s ends the question, and the page shows what is',
  async (_, answer, status, next, said) => {
    const toast = vi.fn()
    // Gives the answer of the row to the cancellation only; other requests succeed with the status
    // of the row.
    const call = async ({ path }: { path: string }) =>
      path === wallets.withdrawCancel.path ? answer : { code: 0, data: { status } }
    testHalf({ toast, call: call as unknown as Half['call'] })
    const steps: string[] = []
    const cancelling = useCancelling(
      () => steps.push('done'),
      () => steps.push('renew'),
    )
    cancelling.id = 7
    vi.useFakeTimers()
    // Not awaited yet: with fake timers, anything that waits for a timer goes on only when the
    // next line advances the clock.
    const over = Promise.all([cancelling.confirm(), cancelling.confirm()])
    await vi.advanceTimersByTimeAsync(60_000)
    await over
    vi.useRealTimers()
    expect([cancelling.id, steps.join()]).toEqual([undefined, next])
    // `said` is the key of a text or the message itself, which is expected as it stands if no text
    // has that key.
    expect(toast).toHaveBeenLastCalledWith(textAt(texts, said) || said)
  },
)
