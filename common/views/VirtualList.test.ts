import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import VirtualList from './VirtualList.vue'

/** In pixels: what can be seen at once, and what stands above the list. */
const view = 600
const above = 500

let measure: () => void
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(tell: () => void) {
        measure = tell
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

function show(rowHeight: number | ((row: number) => number)) {
  const items = Array.from({ length: 300 }, (_, index) => index)
  const scroller = document.createElement('div')
  scroller.style.overflowY = 'auto'
  document.body.append(scroller)
  const list = mount(VirtualList<number>, {
    props: { items, rowHeight },
    slots: { default: ({ item }: { item: number }) => `row ${item}` },
    attachTo: scroller,
  })
  Object.defineProperty(scroller, 'clientHeight', { value: view })
  list.element.getBoundingClientRect = () => new DOMRect(0, above - scroller.scrollTop)
  measure()

  const heightOf = (row: number) => (typeof rowHeight === 'number' ? rowHeight : rowHeight(row))
  return {
    list,
    async scrollTo(place: number) {
      scroller.scrollTop = place
      scroller.dispatchEvent(new Event('scroll'))
      await nextTick()
    },
    missing() {
      const there = new Set(list.findAll('.row:not(.far)').map((row) => row.text()))
      let edge = above - scroller.scrollTop
      return items.filter((row) => {
        const isSeen = edge < view && edge + heightOf(row) > 0
        edge += heightOf(row)
        return isSeen && !there.has(`row ${row}`)
      })
    },
  }
}

test.each([
  { rows: 'of one height', rowHeight: 64 },
  { rows: 'of different heights', rowHeight: (row: number) => (row % 3 ? 50 : 120) },
])('rows $rows are there wherever somebody scrolls, at once and later on', async ({ rowHeight }) => {
  const { scrollTo, missing } = show(rowHeight)
  await nextTick()
  expect(missing()).toEqual([])
  vi.runAllTimers()
  const slowly = Array.from({ length: 60 }, (_, step) => step * 37)
  for (const place of [...slowly, 9000, 8800, 8300, 12_000, 400, 0, 700]) {
    await scrollTo(place)
    expect(missing(), `at ${place}`).toEqual([])
    vi.runAllTimers()
    await nextTick()
    expect(missing(), `at ${place}, later on`).toEqual([])
  }
})

test('the Tab key goes from row to row, also to those that have taken the place of others', async () => {
  const { list, scrollTo } = show(64)
  const order = () => list.findAll('.row').map((row) => Number(row.text().slice(4)))
  vi.runAllTimers()
  for (const place of [1500, 2200, 1100]) await scrollTo(place)
  await list.trigger('keydown', { key: 'Tab' })
  expect(order()).toEqual(order().toSorted((one, other) => one - other))
})
