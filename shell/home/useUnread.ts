import { succeeded } from '@common/backend/endpoint'
import { idleTime, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'

/** Has the exchange told the member something that he hasn't read yet? Asked whenever the home tab has come to rest. */
export function useUnread() {
  const user = useUserStore()
  const known = shallowRef<{ member?: number; count: number }>()

  async function look(): Promise<void> {
    const member = user.quonUserInfo.id
    if (!member) return
    await idleTime()
    const [{ call }, { messages }] = await Promise.all([
      loadWithRetry(() => import('../requests/exchange')),
      loadWithRetry(() => import('@common/backend/messages')),
    ])
    const answer = await call(messages.unreadCount)
    if (succeeded(answer)) known.value = { member, count: Number(answer.data) || 0 }
  }
  usePage().onShow(look)

  return {
    hasUnread: computed(() => known.value?.member === user.quonUserInfo.id && (known.value?.count ?? 0) > 0),
    look,
  }
}
