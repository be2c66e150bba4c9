/*
 * Loads closed contract positions page by page and shares a single one by its id.
 */
import { contracts } from '@common/backend/contracts'
import { positions } from '@common/backend/positions'
import { countedPage, usePages } from '@common/async/paging'
import type { PositionHistory, PositionModel } from '@common/records/orders'
import { call } from '../../requests/exchange'
import { sharePosition } from '../share/sharePosition'
import { useRecordRefresh } from '../useRecordRefresh'

export function useClosedPositions(model: () => PositionModel) {
  // Asks for the model on each request, so a page is loaded with the one selected at that moment.
  const records = usePages<PositionHistory>(async (pageNo, pageSize) => {
    const response = await call(contracts.positionHistory, { pageNo, pageSize, positionModel: model() })
    return countedPage(response, pageNo)
  })
  useRecordRefresh('contract', records)
  return {
    records,
    // Passed as a function, so that sharePosition decides when the request is sent.
    share: ({ id }: PositionHistory) => sharePosition(() => call(positions.shareClosed, { historyId: id })),
  }
}
