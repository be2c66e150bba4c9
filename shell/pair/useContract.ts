import { isBareRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { ContractSymbol, Pair } from '@common/records/markets'
import { computed, shallowRef } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useSymbolStore } from '../markets/symbol'
import { call } from '../requests/exchange'
import type { ShownPair } from './usePair'

export function useContract(pair: ShownPair) {
  const { contract } = useSymbolStore()
  /** A contract page has its terms already. */
  const contractTerms = shallowRef<{ symbol: Pair; terms: ContractSymbol }>()

  useAsyncData(
    async () => {
      const { symbol } = pair
      const terms = await call(markets.contractSymbolInfo, { symbol })
      if (isBareRecord(terms) && symbol === pair.symbol) contractTerms.value = { symbol, terms }
      // The request is refused for a pair without a contract, which isn't on the list either.
      return isBareRecord(terms) || !contract.ticker(symbol)
    },
    () => (pair.symbolInfo && pair.symbolType === 'spot' ? pair.symbol : undefined),
  )

  const terms = computed(() => {
    if (pair.symbolType === 'contract') return pair.symbolInfo
    return contractTerms.value?.symbol === pair.symbol ? contractTerms.value.terms : undefined
  })
  return {
    hasContract: computed(() => {
      if (pair.symbolType === 'contract') return true
      // Until the terms have loaded, the list of contracts is used.
      return terms.value ? terms.value.enable === 1 : contract.ticker(pair.symbol) !== undefined
    }),
    maxLeverage: computed(() => terms.value?.leverage?.split(',').at(-1)),
  }
}
