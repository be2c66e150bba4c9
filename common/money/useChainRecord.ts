import type { Envelope } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call, memberId } from '../runtime/runtime'
import { useAsyncData } from '../async/useAsyncData'
import { statusOf, type ChainEntry, type ChainKind } from './chainRecords'

/** One deposit or withdrawal of the member. It is followed for as long as something can happen to it. */
export function useChainRecord(kind: ChainKind, id: string) {
  const entry = useAsyncData(
    (): Promise<Envelope<ChainEntry>> =>
      kind === 'deposit' ? call(wallets.rechargeDetail, { id }) : call(wallets.withdrawDetail, { id }),
    () => (id ? memberId() : undefined),
  )
  const isOnItsWay = () => entry.data !== undefined && !statusOf(kind, entry.data)?.end
  entry.keepFresh(() => (isOnItsWay() ? 5000 : undefined))
  return entry
}
