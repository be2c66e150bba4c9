import { keptInPages } from '@common/halves/keptInPages'
import { shallowRef } from 'vue'

/** On the first three visits a few words say that everybody can place ads. */
export function usePublishTip() {
  const visits = keptInPages.visitsToMarket.get()
  if (visits < 5) keptInPages.visitsToMarket.set(visits + 1)
  const isShown = shallowRef(visits < 3)
  return { isShown, close: () => void (isShown.value = false) }
}
