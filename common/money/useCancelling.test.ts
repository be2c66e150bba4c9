import { beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import type { Half } from '../halves/half'
import { testHalf } from '../halves/testing'
import { sayFrom } from '../texts/say'
import { webTexts } from '../texts/web'
import { useCancelling } from './useCancelling'

beforeEach(() => sayFrom(() => webTexts('en')))

test.each<[string, Envelope, string]>([
  ['in time', { code: 0 }, 'done'],
  ['too late', { code: 500, msg: 'It has been sent' }, 'renew'],
  ['into the void', { code: 500, isLost: true }, 'done'],
])(
  'a withdrawal that is cancelled %s ends the question, and the page shows what is',
  async (_, answer, next) => {
    const toast = vi.fn()
    testHalf({ toast, call: (async () => answer) as Half['call'] })
    const steps: string[] = []
    const cancelling = useCancelling(
      () => steps.push('done'),
      () => steps.push('renew'),
    )
    cancelling.id = 7
    await Promise.all([cancelling.confirm(), cancelling.confirm()])
    expect([cancelling.id, steps.join(), toast.mock.calls.length]).toEqual([undefined, next, 1])
  },
)
