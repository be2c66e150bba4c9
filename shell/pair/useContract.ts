import { isRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { ContractSymbol, Pair } from '@common/records/markets'
import { computed, shallowRef } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useSymbolStore } from '../markets/symbol'
import { call } from '../requests/exchange'
import type { ShownPair } from './usePair'

/** The contract on the pair, if there is one: may it be traded, and with how much leverage? */
export function useContract(pair: ShownPair) {
  const { contract } = useSymbolStore()
  /** The terms of the contract beside a spot pair. A contract's own page has them already. */
  const other = shallowRef<{ symbol: Pair; terms: ContractSymbol }>()

  useAsyncData(
    async () => {
      const { symbol } = pair
      const terms = await call(markets.contractSymbolInfo, { symbol })
      if (isRecord(terms) && symbol === pair.symbol) other.value = { symbol, terms }
      // A pair without a contract is refused, and stands on no list either.
      return isRecord(terms) || !contract.ticker(symbol)
    },
    () => (pair.symbolInfo && pair.symbolType === 'spot' ? pair.symbol : undefined),
  )

  const terms = computed(() => {
    if (pair.symbolType === 'contract') return pair.symbolInfo
    return other.value?.symbol === pair.symbol ? other.value.terms : undefined
  })
  return {
    isSwap: computed(() => {
      if (pair.symbolType === 'contract') return true
      // Until the exchange has told its terms, the list of contracts tells whether there is one.
      return terms.value ? terms.value.enable === 1 : contract.ticker(pair.symbol) !== undefined
    }),
    maxLevel: computed(() => terms.value?.leverage?.split(',').at(-1)),
  }
}
