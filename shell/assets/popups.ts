import type { Need } from '@common/proofs/needs'
import type { CoinNetwork, Figure } from '@common/records/wallets'
import { popup } from '../views/popups'
import type { WithdrawalType } from './withdraw/types'

const page = '/pages/exchange/components/assets'

export const assetPopups = {
  coin: popup<{ coin: string }>(`${page}/currencyListDetail`, { entrance: 'slide-in-bottom' }),
  /** What a member has to verify before he may do something with his money. */
  proofs: popup<{ needs: readonly Need[]; title?: string }>(`${page}/popupCondition`),
  withdrawalType: popup<{ coinId: string }, WithdrawalType>(`${page}/popupType`),
  /** The answer is the network's `protocol`. `unitRate` is what the coin is worth in US dollars. */
  network: popup<
    { list: readonly CoinNetwork[]; protocol?: string; unit: string; unitRate?: Figure },
    string
  >(`${page}/popupNetwork`),
  risk: popup<object, true>(`${page}/popupRiskWarn`),
}
