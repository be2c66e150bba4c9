import type { Pages } from '@common/async/paging'
import { watch } from 'vue'
import { useUserStore } from './user'

/** A list that belongs to a member: the next member finds his own rows there, and never those of the last. */
export function resetOnMemberChange({ refresh }: Pick<Pages<unknown>, 'refresh'>): void {
  const user = useUserStore()
  watch(
    () => user.quonUserInfo.id,
    () => void refresh({ clear: true }),
    { flush: 'sync' },
  )
}
