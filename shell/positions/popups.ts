import type { ReversalPreview } from '@common/records/orders'
import { popup } from '../views/popups'
import type { PositionEntry } from './position'

const page = '/pages/exchange/components/trade'

export const positionPopups = {
  close: popup<{ closeItem: PositionEntry }>(`${page}/ping`),
  protect: popup<{ position: PositionEntry }>(`${page}/pl`),
  margin: popup<{ position: PositionEntry }>(`${page}/margin`),
  reverse: popup<{ position: PositionEntry; preview: ReversalPreview }>(`${page}/backhand`),
  /** 1: others may see how much was gained, 0: the rate alone. */
  shareKind: popup<object, 0 | 1>(`${page}/share-select`, { eventName: 'slectShare' }),
}
