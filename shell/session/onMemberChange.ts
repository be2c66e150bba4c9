import { watch } from 'vue'
import { useUserStore } from './user'

/**
 * Calls when another member has logged in: he must not go on with what the last one has left in a form. A guest who
 * logs in for an order, or a member whose session has ended, finds it as he left it.
 */
export function onMemberChange(listener: () => void): void {
  const user = useUserStore()
  let last = user.quonUserInfo.id
  watch(
    () => user.quonUserInfo.id,
    (member) => {
      const isOther = member && last && member !== last
      last = member ?? last
      if (isOther) listener()
    },
  )
}
