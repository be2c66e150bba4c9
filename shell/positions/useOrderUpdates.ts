import { topics } from '@common/backend/markets'
import { invalidateReads } from '@common/backend/readRequests'
import type { Market } from '@common/records/markets'
import { useTopic } from '../realtime/useTopic'
import { useUserStore } from '../session/user'

const news = {
  spot: [topics.spotOrderTraded, topics.spotOrderCompleted, topics.spotOrderCanceled],
  contract: [topics.contractOrderChanged],
}

/** Tells when an order has changed, by whatever hand; with contracts, also when a position or its margin has. */
export function useOrderUpdates(market: Market, tell: () => void): void {
  const user = useUserStore()
  for (const topic of news[market])
    useTopic(
      market,
      () => (user.quonUserInfo.id ? topic(user.quonUserInfo.id) : undefined),
      () => {
        invalidateReads()
        tell()
      },
    )
}
