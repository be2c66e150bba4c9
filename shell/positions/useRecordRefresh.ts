/*
 * Keeps a paged list of records up to date. Order updates and connection losses refresh it only
 * while it is visible, a list that comes into view catches up, and another member starts it
 * afresh.
 */
import type { Pages } from '@common/async/paging'
import type { Market } from '@common/records/markets'
import { useInView } from '@common/views/inView'
import { usePage } from '@kit'
import { computed, onScopeDispose, watch } from 'vue'
import { onConnectionLoss } from '../realtime/connectionLoss'
import { resetOnMemberChange } from '../session/resetOnMemberChange'
import { useOrderUpdates } from './useOrderUpdates'

/** Refreshes when the list is shown again, and while it is shown if only the first page is loaded. */
export function useRecordRefresh<Row>(
  market: Market,
  { rows, refresh, catchUp }: Pages<Row>,
  { firstPage = 20 }: { firstPage?: number } = {},
): void {
  const { isShown } = usePage()
  const isInView = useInView()
  const isVisible = computed(() => isShown() && isInView.value)

  resetOnMemberChange({ refresh })
  const refreshQuietly = () => void refresh({ quiet: true })
  // With the default of 20, a list of 20 rows is refreshed and one of 40 is left alone, so the
  // user keeps the further pages. firstPage must not be below the list's page size, or a full
  // first page would never be refreshed.
  const refreshFirstPage = () => isVisible.value && rows.value.length <= firstPage && refreshQuietly()

  watch(isVisible, (isNowSeen) => isNowSeen && catchUp())
  useOrderUpdates(market, refreshFirstPage)
  onScopeDispose(onConnectionLoss(refreshFirstPage))
}
