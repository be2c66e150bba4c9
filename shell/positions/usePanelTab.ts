import { computed, nextTick, shallowRef, watch } from 'vue'
import { useUserStore } from '../session/user'
import type { useContractAccount } from './useContractAccount'

export type PanelTab = 'orders' | 'positions'

/** Switches to open and new positions by itself, until the user has used the panel. */
export function usePanelTab(
  { load, positions, hasJustOrdered }: ReturnType<typeof useContractAccount>,
  scrollToFirst: () => void,
) {
  const user = useUserStore()
  const active = shallowRef<PanelTab>('orders')
  const isUsed = shallowRef(false)
  const switchCount = shallowRef(0)

  function showPositions(): void {
    active.value = 'positions'
    switchCount.value++
  }

  // Shows open positions first after a login.
  const stop = watch(
    () => user.isLoggedIn && load.state === 'loaded',
    (isLoaded) => {
      if (!isLoaded) return
      stop()
      if (positions.value.length && !isUsed.value) showPositions()
    },
  )

  // Shows a position that has just been opened, and not its TP/SL orders.
  const names = computed(() => positions.value.map(({ symbol, direction }) => `${symbol} ${direction}`))
  watch(names, async (current, previous) => {
    if (isUsed.value || !hasJustOrdered() || current.every((name) => previous.includes(name))) return
    showPositions()
    await nextTick()
    // The user may already be typing in the form again.
    if (!(document.activeElement instanceof HTMLInputElement)) scrollToFirst()
  })

  return { active, switchCount, markUsed: () => void (isUsed.value = true) }
}
