import type { PositionModel } from '@common/records/orders'
import { bus } from '@kit'
import { computed, watch } from 'vue'
import { useFailures } from '@common/async/useFailures'
import { usePolling } from '@common/async/usePolling'
import { useUserStore } from '../session/user'
import { usePositionStore, useMarkPrices } from './positionStore'
import type { MarginBase } from './position'
import { useOrderUpdates } from './useOrderUpdates'

const pause = 3000

/** The positions of one model, kept up to date for as long as their page is shown. What is known shows at once. */
export function useOpenPositions(model: PositionModel, base?: MarginBase) {
  const user = useUserStore()
  const holdings = usePositionStore()
  const member = computed(() => user.quonUserInfo.id)
  const failures = useFailures()

  async function ask(): Promise<void> {
    const outcome = await holdings.load(model)
    if (outcome === true) failures.clear()
    else failures.add(outcome)
  }
  const { askNow } = usePolling(ask, () => (member.value ? pause : undefined))
  watch(member, failures.clear)

  useOrderUpdates('contract', () => void askNow())
  bus.on('quon_check_positonModel', () => void askNow())
  const { isLive } = useMarkPrices()

  const known = computed(() => holdings.entries(model, base))
  return {
    entries: computed(() => known.value ?? []),
    /** Do they still gain and lose with the market? */
    isLive,
    load: failures.asLoad(() => known.value !== undefined, askNow),
  }
}
