/*
 * Listens to the order topics of the current member in one market and calls back on each message;
 * a guest has no topics.
 */
import { topics } from '@common/backend/markets'
import { invalidateReads } from '@common/backend/readRequests'
import type { Market } from '@common/records/markets'
import { useTopic } from '../realtime/useTopic'
import { useUserStore } from '../session/user'

const orderTopics = {
  spot: [topics.spotOrderTraded, topics.spotOrderCompleted, topics.spotOrderCanceled],
  contract: [topics.contractOrderChanged],
}

/** For contracts, also called when a position or its margin has changed. */
export function useOrderUpdates(market: Market, onUpdate: () => void): void {
  const user = useUserStore()
  for (const topic of orderTopics[market])
    useTopic(
      market,
      () => (user.quonUserInfo.id ? topic(user.quonUserInfo.id) : undefined),
      () => {
        // Has to come before the callback, so that the reads it starts are made after the
        // invalidation.
        invalidateReads()
        onUpdate()
      },
    )
}
