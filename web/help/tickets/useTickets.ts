/*
 * Lists the member's tickets in pages of five, filtered by state and age.
 */
import { tickets } from '@common/backend/support'
import { call } from '@common/runtime/runtime'
import { pageOf, usePages } from '@common/async/paging'
import { pollRows } from '@common/views/pollRows'
import { shallowReactive, watch } from 'vue'
import { isOpen } from './ticket'

/** `days` is the maximum age of a ticket; 0 means no limit. */
export function useTickets() {
  const filter = shallowReactive({ state: 'all' as 'all' | 'open' | 'closed', days: 7 })
  const list = usePages(async (pageNo, pageSize) => {
    // Matches `isOpen`, for which 0 is closed; undefined asks for both.
    const status = { all: undefined, open: 1, closed: 0 }[filter.state]
    return pageOf(await call(tickets.list, { pageNo, pageSize, status, day: filter.days }))
  }, 5)
  pollRows(list, isOpen)
  // Rows of the previous filter don't fit the new one, so they are cleared.
  watch(filter, () => void list.refresh({ clear: true, quiet: true }))
  return { filter, list }
}
