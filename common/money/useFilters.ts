import { reactive, watch } from 'vue'
import { succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { toExchangeTime } from '../time/dates'
import type { ChosenRange } from '../views/dateRange'

const units = async (): Promise<readonly string[]> => {
  const answer = await call(wallets.unitList)
  return succeeded(answer) ? (answer.data ?? []) : []
}

export const unitsOnChains = async (): Promise<readonly string[]> => {
  const answer = await call(wallets.onChains)
  return succeeded(answer) ? (answer.data?.content ?? []).map(({ symbol }) => symbol) : []
}

/**
 * What every list of money can be narrowed to: a coin and a range of days. Empty means all. `FilteredRecords` lets
 * the user choose; whatever he changes, `changed` is called.
 */
export function useFilters(changed: () => void, coinsOf = units) {
  const filters = reactive({
    coin: '',
    range: undefined as ChosenRange | undefined,
    /** All that there are to choose from. */
    coins: [] as readonly string[],

    /** Asks for them until they are there: once now, and whenever the user wants to see them. */
    async loadCoins(): Promise<void> {
      if (!filters.coins.length) filters.coins = await coinsOf()
    },
  })
  void filters.loadCoins()
  watch(() => [filters.coin, filters.range], changed)
  return filters
}

export type Filters = ReturnType<typeof useFilters>

/**
 * As requests carry them: a day is the member's own, its ends are told as the exchange reads times. Its lists call the coin
 * by two names, so both travel.
 */
export const filterFields = ({ coin, range }: Pick<Filters, 'coin' | 'range'>) => ({
  coinName: coin,
  coinUnit: coin,
  startTime: range ? toExchangeTime(range.startDateTimeStamp) : '',
  endTime: range ? toExchangeTime(range.endDateTimeStamp) : '',
})
