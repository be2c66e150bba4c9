/*
 * Calls a paged list's `refresh` with `clear` as soon as the member's id changes, inside the very
 * assignment that changes it.
 */
import type { Pages } from '@common/async/paging'
import { watch } from 'vue'
import { useUserStore } from './user'

export function resetOnMemberChange({ refresh }: Pick<Pages<unknown>, 'refresh'>): void {
  const user = useUserStore()
  watch(
    () => user.quonUserInfo.id,
    () => void refresh({ clear: true }),
    { flush: 'sync' },
  )
}
