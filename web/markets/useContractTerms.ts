import { markets } from '@common/backend/markets'
import { call } from '@common/halves/half'
import { useAsyncData } from '@common/asking/useFirstLoad'
import type { Pair } from '@common/records/markets'

export const useContractTerms = (symbol: Pair) =>
  useAsyncData(() => call(markets.contractSpecification, { symbol }))
