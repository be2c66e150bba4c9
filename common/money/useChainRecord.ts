/*
 * Loads one deposit or withdrawal and passes `keepFresh` an interval of 5000 as long as the loaded
 * record has no final status.
 */
import type { Envelope } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call, memberId } from '../runtime/runtime'
import { useAsyncData } from '../async/useAsyncData'
import { statusOf, type ChainEntry, type ChainKind } from './chainRecords'

export function useChainRecord(kind: ChainKind, id: string) {
  const entry = useAsyncData(
    (): Promise<Envelope<ChainEntry>> =>
      kind === 'deposit' ? call(wallets.rechargeDetail, { id }) : call(wallets.withdrawDetail, { id }),
    () => (id ? memberId() : undefined),
  )
  // A status that `statusOf` doesn't know counts as pending here, whereas the list in
  // `useChainRecords` leaves such entries out of its polling.
  const isPending = () => entry.data !== undefined && !statusOf(kind, entry.data)?.end
  entry.keepFresh(() => (isPending() ? 5000 : undefined))
  return entry
}
