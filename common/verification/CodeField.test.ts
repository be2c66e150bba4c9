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

async function ask(answer: Envelope | undefined) {
  const send = vi.fn(async () => answer)
  const field = mount(CodeField, { props: { modelValue: '', label: 'Code', send, pause: 60 } })
  const button = field.get('.tool')
  await Promise.all([button.trigger('click'), button.trigger('click')])
  await flushPromises()
  return { field, button, send }
}

test('a code is sent once, and again only after a while', async () => {
  const { button, send } = await ask({ code: 0 })
  expect([send.mock.calls.length, button.text()]).toEqual([1, '60s'])
  await button.trigger('click')
  await vi.advanceTimersByTimeAsync(59_000)
  expect([send.mock.calls.length, button.text()]).toEqual([1, '1s'])
  await vi.advanceTimersByTimeAsync(1000)
  expect(button.text()).toBe('Resend')
  await button.trigger('click')
  expect(send).toHaveBeenCalledTimes(2)
})

test('whoever has mistyped his number gets a code for the right one at once', async () => {
  const { field, button } = await ask({ code: 0 })
  await field.setProps({ to: 'right' })
  expect([button.text(), button.attributes('disabled')]).toEqual(['Get code', undefined])
  await field.setProps({ to: undefined })
  expect(button.text()).toBe('60s')
})

test.each([
  ['refused with a reason', { code: 1, msg: 'Wait 30 seconds' }, ['Wait 30 seconds']],
  ['refused without one', { code: 1 }, ["Couldn't send the code. Please try again."]],
  ['not asked for after all', undefined, []],
])('a code that is %s can be asked for at once', async (_, answer, heard) => {
  const { button } = await ask(answer)
  expect(toast.mock.calls.flat()).toEqual(heard)
  expect([button.text(), button.attributes('disabled')]).toEqual(['Get code', undefined])
})
