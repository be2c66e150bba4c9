import { markets } from '@common/backend/markets'
import { call } from '@common/half'
import { useFirstLoad } from '@common/page/useFirstLoad'
import type { Pair } from '@common/records/markets'

export const useContractTerms = (symbol: Pair) =>
  useFirstLoad(() => call(markets.contractSpecification, { symbol }))
