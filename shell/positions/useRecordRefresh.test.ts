/*
 * Mounts a list page in the screen of a fake phone and checks when its records are loaded again:
 * after an update message, on the return from another page, and for another member. The number of
 * rows in a page comes from count, so a changed row total shows that a reload took place.
 */
import { usePages } from '@common/async/paging'
import { pages, startScreen } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useUserStore } from '../session/user'
import { sayOf, testShell } from '../testing'
import { useRecordRefresh } from './useRecordRefresh'

let phone: TestPhone
let screen: VueWrapper
let records: ReturnType<typeof usePages<number>>
let count: number
/**
 * Never the last page, so that loadMore can always add another one.
 */
const load = vi.fn(async () => ({ rows: Array.from({ length: count }, (_, row) => row), isLast: false }))

const settled = () => vi.advanceTimersByTimeAsync(500)
async function receiveUpdate() {
  sayOf(phone, '/topic/swap/order-changed/member/1', {})
  await settled()
}

beforeEach(async () => {
  vi.useFakeTimers()
  load.mockClear()
  count = 20
  phone = testShell()
  useUserStore().setQuonUserInfo({ id: 1 })
  const list = defineComponent(() => {
    records = usePages(load)
    useRecordRefresh('contract', records)
    return () => []
  })
  void startScreen({
    pages: {
      '/list': async () => ({ default: list }),
      '/detail': async () => ({ default: { render: () => null } }),
    },
    tabs: [{ path: '/list', text: '', icon: '', selectedIcon: '' }],
  })
  screen = mount(Screen)
  await settled()
  phone.sockets.last().open()
  // Every test starts with one page of 20 rows, loaded by a single call.
  await records.loadMore()
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

test('refreshes after an update, unless further pages are loaded', async () => {
  await receiveUpdate()
  expect(load.mock.calls).toHaveLength(2)
  await records.loadMore()
  await receiveUpdate()
  // With 20 rows the first update caused a second call. Now there are 40, and a refresh would have
  // cut them back to 20.
  expect(records.rows.value).toHaveLength(40)
})

test('refreshes when the user returns from another page', async () => {
  pages.open('/detail')
  await vi.advanceTimersByTimeAsync(2000)
  count = 3
  pages.back()
  await settled()
  expect(records.rows.value).toHaveLength(3)
})

test('clears and reloads the records for another member', async () => {
  count = 3
  useUserStore().setQuonUserInfo({ id: 2 })
  // The old rows have to be gone at once, before the new member's records arrive.
  expect(records.rows.value).toEqual([])
  await settled()
  expect(records.rows.value).toHaveLength(3)
})
