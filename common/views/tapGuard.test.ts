/*
 * Checks both reasons to ignore a tap on a list: its rows moved less than 500 ms ago, or the tap
 * is the second half of a double tap with a move in between. Fake timers set the time between
 * taps, and a listener on the root element counts those that get through.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import VirtualList from './VirtualList.vue'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

interface Order {
  id: string
}

test.each([
  ['ignored after the first row has disappeared', ['b', 'c'], 0],
  ['ignored after a new row has appeared above', ['n', 'a', 'b', 'c'], 0],
  ['accepted after a row was added below', ['a', 'b', 'c', 'd'], 1],
  ['accepted after a row at the end has disappeared', ['a', 'b'], 1],
])('a tap on a row is %s', async (_, newIds, accepted) => {
  let taps = 0
  const orders = (ids: string[]): Order[] => ids.map((id) => ({ id }))
  const list = mount(VirtualList<Order>, {
    props: { items: orders(['a', 'b', 'c']), rowHeight: 50, keyOf: ({ id }) => id },
  })
  list.element.addEventListener('click', () => void taps++)
  // The keys decide what has moved: [b, c] puts b where a was, while [a, b] leaves both in place.
  await list.setProps({ items: orders(newIds) })
  await nextTick()
  const tapFirst = () =>
    list
      .find('[aria-posinset="1"]')
      .element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
  tapFirst()
  expect(taps).toBe(accepted)
  vi.advanceTimersByTime(500)
  tapFirst()
  expect(taps).toBe(accepted + 1)
})

test('ignores a slow second tap on a row that has moved under the finger', async () => {
  let taps = 0
  const list = mount(VirtualList<Order>, {
    props: { items: [{ id: 'a' }, { id: 'b' }], rowHeight: 50, keyOf: ({ id }) => id },
  })
  list.element.addEventListener('click', () => void taps++)
  const tapAt = (clientY: number) =>
    list
      .find('[aria-posinset="1"]')
      .element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, clientY }))
  // From here the tap comes at 0 ms, the move at 50 and the second tap at 650. That is 600 ms
  // after the move, too late for the 500 ms rule, but within the 900 ms of a double tap.
  vi.advanceTimersByTime(1000)
  tapAt(10)
  vi.advanceTimersByTime(50)
  await list.setProps({ items: [{ id: 'b' }] })
  await nextTick()
  vi.advanceTimersByTime(600)
  tapAt(10)
  expect(taps).toBe(1)
  // 190 pixels away from the first tap, beyond the limit of 32, so it counts as a new one.
  tapAt(200)
  expect(taps).toBe(2)
  vi.advanceTimersByTime(400)
  // Soon after the last accepted tap, but the rows moved before that one, so this can't be a
  // double tap.
  tapAt(10)
  expect(taps).toBe(3)
})
