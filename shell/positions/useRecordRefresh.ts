import type { Pages } from '@common/async/paging'
import type { Market } from '@common/records/markets'
import { useInView } from '@common/views/inView'
import { usePage } from '@kit'
import { computed, onScopeDispose, watch } from 'vue'
import { onConnectionLoss } from '../realtime/connectionLoss'
import { resetOnMemberChange } from '../session/resetOnMemberChange'
import { useOrderUpdates } from './useOrderUpdates'

/**
 * Keeps the records of orders and positions up to date: a trader who comes to them, or back to them, sees what has
 * happened meanwhile. Before his eyes they change as well, unless he has scrolled on to further pages.
 */
export function useRecordRefresh<Row>(
  market: Market,
  { rows, refresh, catchUp }: Pages<Row>,
  { firstPage = 20 }: { firstPage?: number } = {},
): void {
  const { isShown } = usePage()
  const isInView = useInView()
  const isSeen = computed(() => isShown() && isInView.value)

  resetOnMemberChange({ refresh })
  const renew = () => void refresh({ quiet: true })
  const renewFirstPage = () => isSeen.value && rows.value.length <= firstPage && renew()

  watch(isSeen, (isSeenNow) => isSeenNow && catchUp())
  useOrderUpdates(market, renewFirstPage)
  onScopeDispose(onConnectionLoss(renewFirstPage))
}
