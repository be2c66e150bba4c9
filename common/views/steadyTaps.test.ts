/*
 * Mounts a list with the rows a, b and c, replaces its items, and taps the first row at once and
 * again 500 ms later. Taps are counted on the list's root element, so one whose propagation is
 * stopped before it bubbles up there is missing from the count.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import VirtualList from './VirtualList.vue'

beforeEach(() => {
  vi.useFakeTimers()
  // This stub never calls back, so the list gets no sizes from it.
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
  ['waits after the first row has gone', ['b', 'c'], 0],
  ['waits after a new one has come above', ['n', 'a', 'b', 'c'], 0],
  ['counts after the same rows have come again, with one more below', ['a', 'b', 'c', 'd'], 1],
  ['counts after those at the end have gone', ['a', 'b'], 1],
])('a tap on a row %s', async (_, after, counted) => {
  let taps = 0
  const orders = (ids: string[]): Order[] => ids.map((id) => ({ id }))
  const list = mount(VirtualList<Order>, {
    props: { items: orders(['a', 'b', 'c']), rowHeight: 50, keyOf: ({ id }) => id },
  })
  list.element.addEventListener('click', () => void taps++)
  await list.setProps({ items: orders(after) })
  await nextTick()
  // Looks up the row at each tap, as rendering may have replaced it. `detail: 1` marks a tap by
  // hand.
  const tapFirst = () =>
    list
      .find('[aria-posinset="1"]')
      .element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
  tapFirst()
  expect(taps).toBe(counted)
  vi.advanceTimersByTime(500)
  tapFirst()
  expect(taps).toBe(counted + 1)
})
