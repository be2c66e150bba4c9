/*
 * Mirrors the stored search history in a ref. The app answers a read by calling the exposed
 * getSearchCoin, and each change made here replaces the ref and the stored list together.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { onBeforeUnmount, shallowRef } from 'vue'
import { readFromApp, expose, saveInApp } from '../../page/bridge'
import { maxSuggestions, addToHistory } from './coins'

/** The coins chosen from search results, newest first. Stored by the app. */
export function useCoinHistory() {
  const coins = shallowRef<readonly string[]>([])
  onBeforeUnmount(
    expose(
      'getSearchCoin',
      (text) => (coins.value = deviceStorage.searchedCoins.read(text).slice(0, maxSuggestions)),
    ),
  )
  // Follows expose, since the answer arrives through that callback.
  readFromApp(deviceStorage.searchedCoins, 'getSearchCoin')

  function save(next: readonly string[]) {
    coins.value = next
    saveInApp(deviceStorage.searchedCoins, next)
  }

  return {
    coins,
    add: (unit: string) => save(addToHistory(coins.value, unit)),
    clear: () => save([]),
  }
}
