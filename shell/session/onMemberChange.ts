import { watch } from 'vue'
import { useUserStore } from './user'

/**
 * Calls when another member has logged in, so that forms can be reset. What a guest has entered before logging in, or a
 * member whose session expired, stays.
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
