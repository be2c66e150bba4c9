/*
 * Keeps the chosen pairs on the device, newest first. The stored text is parsed again whenever the
 * page is shown, and add and clear change the ref and the storage together.
 */
import { parseJson } from '@common/records/json'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { usePage } from '@kit'
import { shallowRef } from 'vue'
import type { SelectedPair } from '../search/searchSymbol'

const maxEntries = 20

const isEntry = (entry: unknown): entry is SelectedPair =>
  typeof entry === 'object' &&
  entry !== null &&
  'symbol' in entry &&
  typeof entry.symbol === 'string' &&
  'type' in entry &&
  (entry.type === 'spot' || entry.type === 'contract')

export function parseHistory(text: string): SelectedPair[] {
  const list = parseJson(text)
  return Array.isArray(list) ? list.filter(isEntry).slice(0, maxEntries) : []
}

/**
 * The old entry is removed before the cut, so opening a known pair again never costs another one
 * its place. A new pair on a full list makes 21, and the last falls off.
 */
export const withEntry = (history: readonly SelectedPair[], chosen: SelectedPair): SelectedPair[] =>
  [chosen, ...history.filter(({ symbol, type }) => symbol !== chosen.symbol || type !== chosen.type)].slice(
    0,
    maxEntries,
  )

export function useSearchHistory() {
  const history = shallowRef<readonly SelectedPair[]>([])
  // Each caller has a ref of its own, so this is how it learns what another page has stored
  // meanwhile.
  usePage().onShow(() => (history.value = parseHistory(deviceStorage.searchedPairs.get())))

  return {
    history,
    add(chosen: SelectedPair) {
      history.value = withEntry(history.value, chosen)
      deviceStorage.searchedPairs.set(JSON.stringify(history.value))
    },
    clear() {
      history.value = []
      deviceStorage.searchedPairs.remove()
    },
  }
}
