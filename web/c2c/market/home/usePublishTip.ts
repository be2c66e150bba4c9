import { viewStorage } from '@common/runtime/viewStorage'
import { shallowRef } from 'vue'

const maxVisits = 3
/** Older versions count up to this. */
const lastCount = 5

/** Tells the user on their first visits that they can place ads, until they have tapped the button for it. */
export function usePublishTip() {
  const { visitsToMarket } = viewStorage
  const visits = visitsToMarket.get()
  if (visits < lastCount) visitsToMarket.set(visits + 1)
  const isShown = shallowRef(visits < maxVisits)
  const close = () => void (isShown.value = false)
  return {
    isShown,
    close,
    closeForGood() {
      close()
      visitsToMarket.set(lastCount)
    },
  }
}
