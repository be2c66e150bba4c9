/*
 * Tells the home tab whether a logged-in member has unread messages, asking each time the page is
 * shown. The request code is imported only after an idle moment.
 */
import { succeeded } from '@common/backend/endpoint'
import { idleTime, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'

export function useUnreadMessages() {
  const user = useUserStore()
  const unreadCount = shallowRef(0)

  async function refresh(): Promise<void> {
    if (!user.isLoggedIn) return
    await idleTime()
    const [{ call }, { messages }] = await Promise.all([
      loadWithRetry(() => import('../requests/exchange')),
      loadWithRetry(() => import('@common/backend/messages')),
    ])
    const response = await call(messages.unreadCount)
    // A failed request keeps the last count. Data that isn't a number becomes NaN, which counts as
    // nothing unread.
    if (succeeded(response)) unreadCount.value = Number(response.data)
  }
  usePage().onShow(refresh)

  return {
    hasUnread: computed(() => user.isLoggedIn && unreadCount.value > 0),
    refresh,
  }
}
