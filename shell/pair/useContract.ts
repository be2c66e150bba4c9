import { call } from '../requests/exchange'
import { markets } from '@common/backend/markets'
import { isRecord } from '@common/backend/endpoint'
import { latest } from '@common/latest'
import type { ContractSymbol } from '@common/records/markets'
import { computed, shallowRef, watch } from 'vue'
import type { ShownPair } from './usePair'
import { useSymbolStore } from '../markets/symbol'

/** The contract on the pair, if there is one: may it be traded, and with how much leverage? */
export function useContract(pair: ShownPair) {
  const { contract } = useSymbolStore()
  /** The terms of the contract beside a spot pair. A contract's own page has them already. */
  const other = shallowRef<ContractSymbol>()
  const ask = latest(() => pair.chosen)

  watch(
    () => pair.symbolInfo,
    async (info) => {
      if (!info) other.value = undefined
      if (!info || pair.symbolType === 'contract') return
      const isWanted = ask()
      const answer = await call(markets.contractSymbolInfo, { symbol: pair.symbol })
      if (isWanted()) other.value = isRecord(answer) ? answer : undefined
    },
  )

  const terms = computed(() => (pair.symbolType === 'contract' ? pair.symbolInfo : other.value))
  return {
    isSwap: computed(() => {
      if (pair.symbolType === 'contract') return true
      // Until the exchange has told its terms, the list of contracts tells whether there is one.
      return other.value ? other.value.enable === 1 : contract.ticker(pair.symbol) !== undefined
    }),
    maxLevel: computed(() => terms.value?.leverage?.split(',').at(-1)),
  }
}
