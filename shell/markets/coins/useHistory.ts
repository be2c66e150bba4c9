import { deviceStorage } from '@common/runtime/deviceStorage'
import { usePage } from '@kit'
import { shallowRef } from 'vue'
import type { ChosenSymbol } from '../search/searchSymbol'
import { readHistory, withEntry } from './history'

/** The pairs that were found by a search and opened, newest first. They lie on this device alone. */
export function useHistory() {
  const history = shallowRef<readonly ChosenSymbol[]>([])
  usePage().onShow(() => (history.value = readHistory(deviceStorage.searchedPairs.get())))

  return {
    history,
    remember(chosen: ChosenSymbol) {
      history.value = withEntry(history.value, chosen)
      deviceStorage.searchedPairs.set(JSON.stringify(history.value))
    },
    forget() {
      history.value = []
      deviceStorage.searchedPairs.forget()
    },
  }
}
