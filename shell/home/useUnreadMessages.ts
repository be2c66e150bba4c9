import { succeeded } from '@common/backend/endpoint'
import { idleTime, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'

/** Whether the user has unread messages. Checked whenever the home tab is shown. */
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
    const answer = await call(messages.unreadCount)
    if (succeeded(answer)) unreadCount.value = Number(answer.data)
  }
  usePage().onShow(refresh)

  return {
    hasUnread: computed(() => user.isLoggedIn && unreadCount.value > 0),
    refresh,
  }
}
