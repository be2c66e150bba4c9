/*
 * Declares the popups for assets, each with its page path. The first type is what the opener
 * passes in, the second what the popup results in, so both sides are checked where a popup is
 * opened. Nothing is opened here; other modules pass these entries to the functions that do.
 */
import type { Requirement } from '@common/verification/permissions'
import type { CoinNetwork, DecimalValue } from '@common/records/wallets'
import { popup } from '../views/popups'
import type { WithdrawalType } from './withdraw/types'

export const assetPopups = {
  coin: popup<{ coin: string }>('/pages/exchange/components/assets/currencyListDetail', {
    entrance: 'slide-in-bottom',
  }),
  requirements: popup<{ requirements: readonly Requirement[]; title?: string }>(
    '/pages/exchange/components/assets/popupCondition',
  ),
  withdrawalType: popup<{ coinId: string }, WithdrawalType>('/pages/exchange/components/assets/popupType'),
  /** Results in the network's `protocol`. `unitRate` is the coin's price in US dollars. */
  network: popup<
    { list: readonly CoinNetwork[]; protocol?: string; unit: string; unitRate?: DecimalValue },
    string
  >('/pages/exchange/components/assets/popupNetwork'),
  risk: popup<object, true>('/pages/exchange/components/assets/popupRiskWarn'),
}
