/*
 * Sends messages through `hear` to `moneyAnswers` and settles the HTTP requests by hand. Two
 * outcomes are checked side by side: what the page is told through `call`, and what the member
 * reads in the toast. The tests differ in whether the page is still shown, who is logged in, and
 * when the answer comes.
 */
import { kept } from '@common/halves/kept'
import { shownToast } from '@kit/screen/notices'
import { beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { hear } from './hear'
import { moneyAnswers } from './sendMoney'

let device: ReturnType<typeof testShell>
// The toast outlives a single test, so it is emptied here; otherwise a text from the test before
// could pass for a new one.
beforeEach(async () => {
  device = testShell()
  await restore()
  shownToast.value = undefined
})

const message = {
  action: 'sendMoney',
  id: 'A1',
  kind: 'subscription',
  fields: { id: 7, count: '5' },
  done: 'Subscribed',
}
const unknown = expect.stringContaining("didn't answer")

// As long as the page is shown it reports the outcome itself, so no toast is expected. Once it has
// been left, the toast holds `done` for code 0, the exchange's own `msg` for code 5, and the
// "didn't answer" text for a lost request.
test.each([
  ['page that is there', true, { code: 0 }, undefined],
  ['page that has been left', false, { code: 0 }, 'Subscribed'],
  ['page that has been left', false, { code: 5, msg: 'Sold out' }, 'Sold out'],
  ['page that has been left', false, undefined, unknown],
])('a %s (%s) hears %o, and the member "%s"', async (_, isShown, answer, told) => {
  const call = vi.fn()
  hear(message, moneyAnswers(call, { isShown: () => isShown, onUnload: vi.fn() }))
  const request = device.http.last('/order/subscribe')
  if (answer) request.answer(answer)
  else request.fail()
  // The toast is set before the page is called, so once this call has been seen the toast can be
  // checked without further waiting.
  await expect.poll(() => call.mock.calls.length).toBeGreaterThan(0)
  expect(call).toHaveBeenCalledWith('moneySent', expect.objectContaining(answer ?? { isLost: true }), 'A1')
  expect(shownToast.value?.text).toEqual(told)
})

test('somebody else who has logged in meanwhile hears nothing of it', async () => {
  const call = vi.fn()
  // The sender is noted when the message is heard, so "7" has to be set before `hear` and "8"
  // after it.
  kept.memberId.set('7')
  hear(message, moneyAnswers(call, { isShown: () => false, onUnload: vi.fn() }))
  kept.memberId.set('8')
  device.http.last('/order/subscribe').answer({ code: 0 })
  await expect.poll(() => call.mock.calls.length).toBe(1)
  expect(shownToast.value).toBeUndefined()
})

test('who leaves a page whose order got no answer yet hears of it all the same', async () => {
  // The wait of 30 seconds below runs on fake time. After it the page has its first answer, with
  // the `order`, while the request itself is still open.
  vi.useFakeTimers()
  let leave = () => {}
  let isShown = true
  const call = vi.fn()
  const page = { isShown: () => isShown, onUnload: (left: () => void) => (leave = left) }
  hear(message, moneyAnswers(call, page))
  await vi.advanceTimersByTimeAsync(30_000)
  const [, { order }] = call.mock.lastCall ?? []
  leave()
  isShown = false
  expect(shownToast.value?.text).toContain('as soon as it answers')
  device.http.last('/order/subscribe').answer({ code: 0 })
  await vi.advanceTimersByTimeAsync(0)
  expect(shownToast.value?.text).toBe('Subscribed')
  expect(call).toHaveBeenLastCalledWith('moneyAnswered', order, { code: 0 })
  vi.useRealTimers()
})

test('nothing else is sent in the name of a page', () => {
  const call = vi.fn()
  const answers = moneyAnswers(call, { isShown: () => true, onUnload: vi.fn() })
  // "toString" is inherited by every plain object and must not count as a kind. Both unknown kinds
  // are answered with undefined, while fields that are no object get no answer: three messages,
  // two calls.
  for (const wrong of [{ kind: 'toString' }, { kind: 'withdrawal' }, { fields: 'all' }])
    hear({ ...message, ...wrong }, answers)
  expect(device.http.requests).toEqual([])
  // A newer page knows more kinds, and hears that the app leaves them to it.
  expect(call.mock.calls).toEqual([
    ['moneySent', undefined, 'A1'],
    ['moneySent', undefined, 'A1'],
  ])
})
