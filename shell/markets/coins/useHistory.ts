import { phone, usePage } from '@kit'
import { shallowRef } from 'vue'
import type { ChosenSymbol } from '../search/searchSymbol'
import { readHistory, withEntry } from './history'

const key = 'search_history_list'

/** The pairs that were found by a search and opened, newest first. They lie on this device alone. */
export function useHistory() {
  const history = shallowRef<readonly ChosenSymbol[]>([])
  usePage().onShow(() => (history.value = readHistory(phone.storage.get(key))))

  return {
    history,
    remember(chosen: ChosenSymbol) {
      history.value = withEntry(history.value, chosen)
      phone.storage.set(key, JSON.stringify(history.value))
    },
    forget() {
      history.value = []
      phone.storage.remove(key)
    },
  }
}
