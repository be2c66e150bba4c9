import { deviceStorage } from '@common/runtime/deviceStorage'
import { onBeforeUnmount, shallowRef } from 'vue'
import { readFromApp, expose, saveInApp } from '../../page/bridge'
import { most, withCoin } from './coins'

/** The coins chosen from search results, newest first. Stored by the app. */
export function useCoinHistory() {
  const history = shallowRef<readonly string[]>([])
  onBeforeUnmount(
    expose(
      'getSearchCoin',
      (text) => (history.value = deviceStorage.searchedCoins.read(text).slice(0, most)),
    ),
  )
  readFromApp(deviceStorage.searchedCoins, 'getSearchCoin')

  function keep(next: readonly string[]) {
    history.value = next
    saveInApp(deviceStorage.searchedCoins, next)
  }

  return {
    history,
    remember: (unit: string) => keep(withCoin(history.value, unit)),
    forget: () => keep([]),
  }
}
