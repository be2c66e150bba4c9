/*
 * Loads a history of 25 orders, one of them unreadable, and expects the other 24 and a finished
 * list in both markets.
 */
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { wholeHistory } from './HistoryFilter.vue'
import { useOrderHistory } from './useOrderHistory'

test.each(['spot', 'contract'] as const)(
  'loads the whole %s history despite an unreadable row',
  async (market) => {
    const phone = testShell()
    useUserStore().setQuonUserInfo({ id: 1 })
    phone.http.onRequest = ({ body, answer }) => {
      const { pageNo } = body as { pageNo: number }
      const rows = Array.from({ length: pageNo === 1 ? 20 : 5 }, (_, row) => {
        const id = `${pageNo} ${row}`
        // Without a symbol, the eighth row of the first page is left out. That page then has 19
        // rows, fewer than its size, yet the second one must still be loaded.
        return { id, orderId: id, symbol: id === '1 7' ? null : 'BTC/USDT' }
      })
      answer({ content: rows, totalElements: 25 })
    }
    let orders: ReturnType<typeof useOrderHistory> | undefined
    const screen = showPageWith(
      () =>
        (orders = useOrderHistory(
          market,
          () => 1,
          () => wholeHistory,
        )),
    )
    await expect.poll(() => orders).toBeDefined()
    // One call more than there are pages, so a further load must not add rows.
    for (const _ of [1, 2, 3]) await orders?.loadMore()
    expect([orders?.rows.value.length, orders?.finished.value]).toEqual([24, true])
    screen.unmount()
  },
)
