import { succeeded } from '@common/backend/endpoint'
import { idleTime, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'

/** Whether the user has unread messages. Checked whenever the home tab is shown. */
export function useUnreadMessages() {
  const user = useUserStore()
  const unread = shallowRef<{ member?: number; count: number }>()

  async function refresh(): Promise<void> {
    const member = user.quonUserInfo.id
    if (!member) return
    await idleTime()
    const [{ call }, { messages }] = await Promise.all([
      loadWithRetry(() => import('../requests/exchange')),
      loadWithRetry(() => import('@common/backend/messages')),
    ])
    const answer = await call(messages.unreadCount)
    if (succeeded(answer)) unread.value = { member, count: Number(answer.data) || 0 }
  }
  usePage().onShow(refresh)

  return {
    hasUnread: computed(
      () => unread.value?.member === user.quonUserInfo.id && (unread.value?.count ?? 0) > 0,
    ),
    refresh,
  }
}
