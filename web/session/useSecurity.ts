/*
 * Loads the security settings through the user store, and hands their refresh to usePendingNotice
 * together with the values of security.
 */
import { useAsyncData } from '@common/async/useAsyncData'
import { security } from '@common/backend/security'
import { usePendingNotice } from '@common/views/usePendingNotice'
import { useUserStore } from './userStore'

export function useSecurity() {
  const settings = useAsyncData(useUserStore().getSetting)
  usePendingNotice(() => Object.values(security), settings.refresh)
  return settings
}
