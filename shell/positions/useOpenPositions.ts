/*
 * Polls the open positions of one model every three seconds while a member is logged in, and
 * reloads them at once after an order update or the bus event. The list itself lives in the
 * position store, so only the failures are kept here.
 */
import type { PositionModel } from '@common/records/orders'
import { bus } from '@kit'
import { computed, watch } from 'vue'
import { useFailures } from '@common/async/useFailures'
import { usePolling } from '@common/async/usePolling'
import { useUserStore } from '../session/user'
import { usePositionStore, useMarkPrices } from './positionStore'
import type { MarginBase } from './position'
import { useOrderUpdates } from './useOrderUpdates'

const pollIntervalMs = 3000

export function useOpenPositions(model: PositionModel, base?: MarginBase) {
  const user = useUserStore()
  const positionStore = usePositionStore()
  const member = computed(() => user.quonUserInfo.id)
  const failures = useFailures()

  async function loadPositions(): Promise<void> {
    const outcome = await positionStore.load(model)
    if (outcome === true) failures.clear()
    else failures.add(outcome)
  }
  const { pollNow } = usePolling(loadPositions, () => (member.value ? pollIntervalMs : undefined))
  // A failure of the previous member must not be shown to the next one.
  watch(member, failures.clear)

  useOrderUpdates('contract', () => void pollNow())
  bus.on('quon_check_positonModel', () => void pollNow())
  const { isLive } = useMarkPrices()

  // Undefined means not loaded yet, which the load state tells apart from an empty list.
  const stored = computed(() => positionStore.entries(model, base))
  return {
    entries: computed(() => stored.value ?? []),
    isLive,
    load: failures.toLoadState(() => stored.value !== undefined, pollNow),
  }
}
