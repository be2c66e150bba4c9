/*
 * Runs `useFirstLoad` in the setup of a real page, on a fake clock and with a mocked `load`.
 * `open` starts the screen and goes to that page; the tests then move the time, change `member` or
 * the network, and compare the state with the number of calls. Before each test the member is 1
 * again and `load` fails until told otherwise.
 */
import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, ref } from 'vue'
import { testShell } from '../testing'
import { useFirstLoad } from './useFirstLoad'

let phone: TestPhone
let screen: VueWrapper
let list: ReturnType<typeof useFirstLoad>
const member = ref<number | undefined>()
const load = vi.fn<() => Promise<boolean>>()
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

async function open(): Promise<void> {
  const of = (setup: () => void) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
  void startScreen({
    pages: {
      '/home': of(() => void usePage()),
      '/orders': of(() => (list = useFirstLoad(load, () => member.value))),
    },
    tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
  })
  screen = mount(Screen)
  pages.open('/orders')
  // Moves no time, but lets the page arrive and the first `load` answer.
  await after(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  phone = testShell()
  member.value = 1
  load.mockReset().mockResolvedValue(false)
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

test('one failure is made good before anybody hears of it', async () => {
  await open()
  expect(list.state).toBe('loading')
  load.mockResolvedValue(true)
  await after(2000)
  expect(list.state).toBe('there')
  // Once the list is there the pause is undefined and polling rests, so even a minute later there
  // are only the two calls.
  await after(60_000)
  expect(load).toHaveBeenCalledTimes(2)
})

test('after a second one the user knows, and the list still comes by itself', async () => {
  await open()
  // The second failure lifts the count above 1, which is where the state turns from loading to
  // failed.
  await after(2000)
  expect(list.state).toBe('failed')
  load.mockResolvedValue(true)
  await after(5000)
  expect(list.state).toBe('there')
})

test.each([
  ['the user wants it', () => void list.again()],
  ['the line is back', () => phone.network.change('wifi')],
])('it is asked for at once when %s', async (_, happen) => {
  await open()
  await after(60_000)
  // How many attempts fit into the minute depends on the growing pauses, so only those after this
  // point are counted.
  const asked = load.mock.calls.length
  load.mockResolvedValue(true)
  happen()
  await after(0)
  expect([load.mock.calls.length - asked, list.state]).toEqual([1, 'there'])
})

test('another member starts afresh at once, whatever comes late for the last one', async () => {
  const answers: ((went: boolean) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => void answers.push(resolve)))
  await open()
  member.value = 2
  await after(0)
  // The second question goes out although the first has no answer yet. When that one comes, its
  // turn is over and it is dropped; otherwise member 2 would be shown as loaded by the answer for
  // member 1.
  expect(answers).toHaveLength(2)
  answers[0]?.(true)
  await after(0)
  expect(list.state).toBe('loading')
  answers[1]?.(true)
  await after(0)
  expect(list.state).toBe('there')
})

// Here the watcher doesn't ask, because there was no member before. Polling starts by itself once
// there is a pause again, and the single call shows that the two don't both ask.
test('without a member nothing is asked, until there is one', async () => {
  member.value = undefined
  await open()
  await after(60_000)
  expect(load).not.toHaveBeenCalled()
  load.mockResolvedValue(true)
  member.value = 3
  await after(0)
  expect(list.state).toBe('there')
  expect(load).toHaveBeenCalledOnce()
})
