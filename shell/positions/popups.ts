/*
 * Ties the popups for acting on a position to their page paths and to the data that each opener
 * must pass. Closing names its position closeItem, unlike the others, and reversing also needs a
 * preview.
 */
import type { ReversalPreview } from '@common/records/orders'
import { popup } from '../views/popups'
import type { PositionEntry } from './position'

export const positionPopups = {
  close: popup<{ closeItem: PositionEntry }>('/pages/exchange/components/trade/ping'),
  tpSl: popup<{ position: PositionEntry }>('/pages/exchange/components/trade/pl'),
  margin: popup<{ position: PositionEntry }>('/pages/exchange/components/trade/margin'),
  reverse: popup<{ position: PositionEntry; preview: ReversalPreview }>(
    '/pages/exchange/components/trade/backhand',
  ),
  /** 1 shares the profit as well, 0 only the rate. */
  shareKind: popup<object, 0 | 1>('/pages/exchange/components/trade/share-select', {
    eventName: 'slectShare',
  }),
}
