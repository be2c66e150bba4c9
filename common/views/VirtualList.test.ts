/*
 * Checks a virtual list against its own calculation of which rows must be visible. The test DOM
 * has no layout, so `mountList` supplies the sizes: a scroller of fixed height, and a list whose
 * position follows `scrollTop`. The stubbed `ResizeObserver` hands over its callback, which the
 * test calls once these sizes are in place.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import VirtualList from './VirtualList.vue'

const viewHeight = 600
const heightAbove = 500

let measure: () => void
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(callback: () => void) {
        measure = callback
      }
      observe() {}
      disconnect() {}
    },
  )
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

function mountList(rowHeight: number | ((row: number) => number)) {
  const items = Array.from({ length: 300 }, (_, index) => index)
  const scroller = document.createElement('div')
  scroller.style.overflowY = 'auto'
  document.body.append(scroller)
  const list = mount(VirtualList<number>, {
    props: { items, rowHeight },
    slots: { default: ({ item }: { item: number }) => `row ${item}` },
    attachTo: scroller,
  })
  Object.defineProperty(scroller, 'clientHeight', { value: viewHeight })
  // The list starts 500 px below the top of the scroller, as if other content stood above it, and
  // moves up as the scroller scrolls.
  list.element.getBoundingClientRect = () => new DOMRect(0, heightAbove - scroller.scrollTop)
  // Must come after the two lines above, because the list was mounted before it had these sizes.
  measure()

  const heightOf = (row: number) => (typeof rowHeight === 'number' ? rowHeight : rowHeight(row))
  return {
    list,
    async scrollTo(position: number) {
      scroller.scrollTop = position
      scroller.dispatchEvent(new Event('scroll'))
      await nextTick()
    },
    findMissingRows() {
      // Rows with the class `far` do not count as rendered, even though they are in the document.
      const rendered = new Set(list.findAll('.row:not(.far)').map((row) => row.text()))
      let edge = heightAbove - scroller.scrollTop
      return items.filter((row) => {
        // A row is seen if any part of it lies within the view. Unscrolled, with rows of 64 px,
        // row 0 starts at 500 and row 1 at 564; row 2 would start at 628, below the 600 px.
        const isSeen = edge < viewHeight && edge + heightOf(row) > 0
        edge += heightOf(row)
        return isSeen && !rendered.has(`row ${row}`)
      })
    },
  }
}

test.each([
  { rows: 'of one height', rowHeight: 64 },
  { rows: 'of different heights', rowHeight: (row: number) => (row % 3 ? 50 : 120) },
])('renders all visible rows $rows at any scroll position', async ({ rowHeight }) => {
  const { scrollTo, findMissingRows } = mountList(rowHeight)
  await nextTick()
  expect(findMissingRows()).toEqual([])
  vi.runAllTimers()
  const smallSteps = Array.from({ length: 60 }, (_, step) => step * 37)
  // Steps of 37 px up to 2183 imitate slow scrolling; the rest are jumps in both directions, also
  // back to the top.
  for (const position of [...smallSteps, 9000, 8800, 8300, 12_000, 400, 0, 700]) {
    await scrollTo(position)
    // Checked twice: right after scrolling, and again when the delayed work has run, which must
    // not remove a visible row.
    expect(findMissingRows(), `at ${position}`).toEqual([])
    vi.runAllTimers()
    await nextTick()
    expect(findMissingRows(), `at ${position}, later on`).toEqual([])
  }
})

test('sorts the reused elements when the Tab key is pressed', async () => {
  const { list, scrollTo } = mountList(64)
  const order = () => list.findAll('.row').map((row) => Number(row.text().slice(4)))
  vi.runAllTimers()
  for (const position of [1500, 2200, 1100]) await scrollTo(position)
  await list.trigger('keydown', { key: 'Tab' })
  // Reused elements can stand in the document in another order than on the screen, but the Tab key
  // follows the document.
  expect(order()).toEqual(order().toSorted((a, b) => a - b))
})
