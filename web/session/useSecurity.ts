import { useAsyncData } from '@common/async/useAsyncData'
import { security } from '@common/backend/security'
import { usePendingNotice } from '@common/views/usePendingNotice'
import { useUserStore } from './userStore'

/**
 * How the member's account is secured, as `Loaded` wants it. Whatever else shows it learns of it as well. It's renewed as long as
 * the outcome of a change isn't known.
 */
export function useSecurity() {
  const settings = useAsyncData(useUserStore().getSetting)
  usePendingNotice(() => Object.values(security), settings.renew)
  return settings
}
