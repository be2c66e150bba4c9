import { isRecord } from '@common/backend/endpoint'
import { latest } from '@common/latest'
import type { ContractSymbol } from '@common/records/markets'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import type { ShownPair } from '../../../components/pair/usePair'
import { quotesService } from '../../../services/quotesService'
import { useSymbolStore } from '../../../store/symbol'

/** The contract on the pair, if there is one: may it be traded, and with how much leverage? */
export function useContract(pair: ShownPair) {
  const { swap } = useSymbolStore()
  /** Of a spot pair; null when there is none. A contract's page has its terms already. */
  const other = shallowRef<ContractSymbol | null>()
  const ask = latest(() => pair.chosen)

  async function load() {
    if (pair.symbolType === 'contract') return
    const isWanted = ask()
    const answer = await quotesService.contractSymbolInfo(pair.symbol)
    if (isWanted()) other.value = isRecord(answer) ? answer : null
  }
  usePage().onShow(load)
  watch(
    () => pair.chosen,
    () => {
      other.value = undefined
      void load()
    },
  )

  const terms = computed(() => (pair.symbolType === 'contract' ? pair.symbolInfo : other.value))
  return {
    isSwap: computed(() => {
      if (pair.symbolType === 'contract') return true
      // Until the exchange has answered, the list of contracts tells.
      return other.value === undefined ? swap.ticker(pair.symbol) !== undefined : other.value?.enable === 1
    }),
    maxLevel: computed(() => Number(terms.value?.leverage?.split(',').at(-1)) || 100),
  }
}
