/*
 * Checks how a cancellation ends for each kind of response: which callback is called, which
 * message is shown, and that the question is closed in any case. The runtime is replaced by one
 * whose `call` gives the response of the row.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import type { AppRuntime } from '../runtime/runtime'
import { testRuntime } from '../runtime/testing'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { useCancelWithdrawal } from './useCancelWithdrawal'

// The hook runs after the whole module has been evaluated, so it can use `texts` although that is
// declared below.
beforeEach(() => setDictionary(() => texts))

const texts = webTexts('en')

test.each<[string, Envelope, string, string]>([
  ['succeeds', { code: 0 }, 'done', texts.withdraw.cancelled],
  ['comes too late', { code: 500, msg: 'It has been sent' }, 'refresh', 'It has been sent'],
  ['has no known outcome', { code: 500, msg: 'Unknown', isUnknown: true }, 'done', 'Unknown'],
])(
  'sends one request when confirmed twice, for a cancellation that %s',
  async (_, response, callback, message) => {
    const toast = vi.fn()
    const call = vi.fn(async () => response)
    testRuntime({ toast, call: call as unknown as AppRuntime['call'] })
    const callbacks: string[] = []
    const cancelling = useCancelWithdrawal(
      () => callbacks.push('done'),
      () => callbacks.push('refresh'),
    )
    cancelling.id = 7
    // The second call starts while the first still waits for its response. It finds `busy` set and
    // returns without a request, a callback or a message.
    await Promise.all([cancelling.confirm(), cancelling.confirm()])
    expect([cancelling.id, callbacks, call.mock.calls.length]).toEqual([undefined, [callback], 1])
    expect(toast.mock.calls).toEqual([[message]])
  },
)
