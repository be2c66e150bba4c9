import { onBeforeUnmount, shallowRef } from 'vue'
import { expose, post } from '../../page/bridge'
import { readHistory, withCoin } from './coins'

const key = 'coin_search_history'

/** The coins that were found by a search, newest first. They lie on the device. */
export function useCoinHistory() {
  const history = shallowRef<readonly string[]>([])
  onBeforeUnmount(expose('getSearchCoin', (text) => (history.value = readHistory(text))))
  post({ action: 'getStorage', key, methodName: 'getSearchCoin' })

  function keep(next: readonly string[]) {
    history.value = next
    post({ action: 'setStorage', key, content: next.join(',') })
  }

  return {
    history,
    remember: (unit: string) => keep(withCoin(history.value, unit)),
    forget: () => keep([]),
  }
}
