/*
 * Loads the specification of one contract; `symbol` is read again whenever the request is made.
 */
import { markets } from '@common/backend/markets'
import { call } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Pair } from '@common/records/markets'

export const useContractTerms = (symbol: Pair) =>
  useAsyncData(() => call(markets.contractSpecification, { symbol }))
