import { trades } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { call } from '@common/runtime/runtime'
import { usePolling } from '@common/async/usePolling'
import { shallowRef } from 'vue'

/** How many messages of the other side the member hasn't read yet. */
export function useUnread(orderNo: () => string) {
  const unread = shallowRef(0)
  usePolling(async () => {
    const answer = await call(trades.unreadMessages, { otcOrderNo: orderNo() })
    if (succeeded(answer)) unread.value = answer.data?.noReadMsgNum ?? 0
  }, 10_000)
  return unread
}
