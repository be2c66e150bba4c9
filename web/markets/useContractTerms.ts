import { markets } from '@common/backend/markets'
import { useFirstLoad } from '@common/page/useFirstLoad'
import type { Pair } from '@common/records/markets'
import { call } from '../requests/exchange'

export const useContractTerms = (symbol: Pair) =>
  useFirstLoad(() => call(markets.contractSpecification, { symbol }))
