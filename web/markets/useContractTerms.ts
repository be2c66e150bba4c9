import { markets } from '@common/backend/markets'
import { call } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { Pair } from '@common/records/markets'

export const useContractTerms = (symbol: Pair) =>
  useFirstLoad(() => call(markets.contractSpecification, { symbol }))
