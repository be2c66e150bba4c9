/*
 * Runs `usePolling` on a page with a fake clock. An answer takes 1 second and the pause after it
 * 3, so a full round is 4 seconds. The page is opened before each test, which therefore begins
 * with the first question just sent and `asked` at 1. Setting `every` changes the pause, and
 * undefined stops the asking.
 */
import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, ref } from 'vue'
import { testShell } from '../testing'
import { usePolling } from './usePolling'

let phone: TestPhone
let screen: VueWrapper
let polling: ReturnType<typeof usePolling>
/** What has been asked; each answers after a second. */
let asked: number
const every = ref<number | undefined>()
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

beforeEach(async () => {
  vi.useFakeTimers()
  phone = testShell()
  asked = 0
  every.value = 3000
  const of = (setup: () => void) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
  const other = of(() => void usePage())
  // Counts a question when it is sent, not when it is answered.
  const ask = () => new Promise<void>((resolve) => void (asked++, setTimeout(resolve, 1000)))
  void startScreen({
    pages: { '/home': other, '/orders': of(() => (polling = usePolling(ask, every))), '/order': other },
    tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
  })
  screen = mount(Screen)
  pages.open('/orders')
  await after(0)
})
afterEach(() => {
  screen.unmount()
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
  ['page', () => pages.open('/order'), () => pages.back()],
  ['app', () => phone.runtime.toBackground(), () => phone.runtime.toForeground()],
])('rests while the %s is hidden, and asks at once when it is back', async (_, hide, show) => {
  // At 2 seconds the first answer is in and the next question is due at 4. It must not go out
  // while hidden, but the return asks at once and a normal round follows.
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
  // The new pause counts only after an answer: the question itself goes out now, not in 5 seconds.
  every.value = 5000
  await after(0)
  expect(asked).toBe(2)
})

test('asks at once over a new line, and no longer waits for what was sent over the old one', async () => {
  // The first question is still open here, and yet a second goes out. The change at 2.5 seconds
  // falls into the pause, which would have lasted until 4.5.
  await after(500)
  phone.network.change('wifi')
  await after(0)
  expect(asked).toBe(2)
  await after(2000)
  phone.network.change('wifi')
  await after(0)
  expect(asked).toBe(3)
})

test('ends with its page', async () => {
  pages.back()
  await after(60_000)
  expect(asked).toBe(1)
})

test('whoever asks now gets an answer from after his question, and nothing is asked twice at a time', async () => {
  const answered = vi.fn()
  // The first question is already on its way, so its answer at 1 second is too old for either
  // caller. Both share the one sent then: at 1.5 seconds two are asked and nobody is served, and
  // at 2 the answer comes. The usual pause leads to the third at 5.
  void polling.askNow().then(answered)
  void polling.askNow()
  await after(1500)
  expect([asked, answered.mock.calls.length]).toEqual([2, 0])
  await after(500)
  expect(answered).toHaveBeenCalledOnce()
  await after(3000)
  expect(asked).toBe(3)
})
