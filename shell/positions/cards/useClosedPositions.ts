import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { positions } from '@common/backend/positions'
import { usePages } from '@common/paging'
import type { PositionHistory, PositionModel } from '@common/records/orders'
import { call } from '../../requests/exchange'
import { sharePosition } from '../share/sharePosition'
import { useFreshRecords } from '../useFreshRecords'

/** A member's closed positions, and how he shows one of them to others. */
export function useClosedPositions(model: () => PositionModel) {
  const records = usePages<PositionHistory>(async (pageNo, pageSize) => {
    const answer = await call(contracts.positionHistory, { pageNo, pageSize, positionModel: model() })
    if (!succeeded(answer)) return undefined
    const { records: rows = [], pages: last = 0 } = answer.data ?? {}
    return { rows, isLast: pageNo >= last }
  })
  useFreshRecords('contract', records)
  return {
    records,
    share: ({ id }: PositionHistory) => sharePosition(() => call(positions.shareClosed, { historyId: id })),
  }
}
