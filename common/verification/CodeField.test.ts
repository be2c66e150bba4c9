/*
 * Mounts `CodeField` with a stubbed `send` and follows its button from the request through the
 * countdown to the next request. Fake timers are set before each mount, so the minute of waiting
 * takes no real time. The toasts are caught by a mock, which is cleared before each test.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import { testRuntime } from '../runtime/testing'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import CodeField from './CodeField.vue'

const toast = vi.fn()
beforeEach(() => {
  vi.useFakeTimers()
  toast.mockClear()
  testRuntime({ toast })
  setDictionary(() => webTexts('en'))
})
afterEach(() => void vi.useRealTimers())

async function requestCode(response: Envelope | undefined) {
  const send = vi.fn(async () => response)
  const field = mount(CodeField, { props: { modelValue: '', label: 'Code', send, resendDelaySeconds: 60 } })
  const button = field.get('.tool')
  // Both clicks are dispatched before the first request is answered, so each test also covers a
  // double tap.
  await Promise.all([button.trigger('click'), button.trigger('click')])
  await flushPromises()
  return { field, button, send }
}

test('sends one code when tapped twice, and another only after a minute', async () => {
  const { button, send } = await requestCode({ code: 0 })
  expect([send.mock.calls.length, button.text()]).toEqual([1, '60s'])
  // A click during the countdown must not send: the count of calls is still 1 below.
  await button.trigger('click')
  await vi.advanceTimersByTimeAsync(59_000)
  expect([send.mock.calls.length, button.text()]).toEqual([1, '1s'])
  await vi.advanceTimersByTimeAsync(1000)
  expect(button.text()).toBe('Resend')
  await button.trigger('click')
  expect(send).toHaveBeenCalledTimes(2)
})

test('sends a code to another number without a wait', async () => {
  const { field, button } = await requestCode({ code: 0 })
  // The countdown belongs to the recipient, so a new one can get a code at once. Going back to the
  // former recipient shows its countdown again, still at 60 s because no time has passed.
  await field.setProps({ to: 'right' })
  expect([button.text(), button.attributes('disabled')]).toEqual(['Get code', undefined])
  await field.setProps({ to: undefined })
  expect(button.text()).toBe('60s')
})

test.each([
  ['the exchange refuses with a reason', { code: 1, msg: 'Wait 30 seconds' }, ['Wait 30 seconds']],
  ['the exchange refuses without a reason', { code: 1 }, ["Couldn't send the code. Please try again."]],
  ['the user cancels', undefined, []],
])('allows another request at once when %s', async (_, response, toasts) => {
  const { button } = await requestCode(response)
  // Flattening the arguments of all calls also shows that there was no second toast.
  expect(toast.mock.calls.flat()).toEqual(toasts)
  expect([button.text(), button.attributes('disabled')]).toEqual(['Get code', undefined])
})
