/*
 * Holds the coin and the range by which lists are filtered, along with the coins to choose from,
 * and turns the choice into fields of a request. The coins are requested during the setup. Only a
 * change of the coin or the range calls `onChange`; the arrival of the coins doesn't.
 */
import { reactive, watch } from 'vue'
import { succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { toExchangeTime } from '../time/dates'
import type { ChosenRange } from '../views/dateRange'

/**
 * A failure gives an empty list, which `loadCoins` takes as not loaded yet, so its next call tries
 * again.
 */
const fetchCoins = async (): Promise<readonly string[]> => {
  const response = await call(wallets.unitList)
  return succeeded(response) ? (response.data ?? []) : []
}

export const fetchChainCoins = async (): Promise<readonly string[]> => {
  const response = await call(wallets.onChains)
  return succeeded(response) ? (response.data?.content ?? []).map(({ symbol }) => symbol) : []
}

export function useFilters(onChange: () => void, loadOptions = fetchCoins) {
  const filters = reactive({
    coin: '',
    range: undefined as ChosenRange | undefined,
    coins: [] as readonly string[],

    /** Called again when the picker opens, in case it has failed. */
    async loadCoins(): Promise<void> {
      if (!filters.coins.length) filters.coins = await loadOptions()
    },
  })
  void filters.loadCoins()
  // The watcher isn't deep: a range has to be replaced as a whole, since a change of a field
  // within it goes unnoticed. Setting coin and range in the same tick calls `onChange` once.
  watch(() => [filters.coin, filters.range], onChange)
  return filters
}

export type Filters = ReturnType<typeof useFilters>

/** Calls have one name or the other for the coin, so both are sent. */
export const filterFields = ({ coin, range }: Pick<Filters, 'coin' | 'range'>) => ({
  coinName: coin,
  coinUnit: coin,
  startTime: range ? toExchangeTime(range.startDateTimeStamp) : '',
  endTime: range ? toExchangeTime(range.endDateTimeStamp) : '',
})
