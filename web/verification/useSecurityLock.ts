import { useAsyncData } from '@common/async/useAsyncData'
import { memberId, usePageVisibility } from '@common/runtime/runtime'
import { waitText } from '@common/verification/permissionCheck'
import { missingRequirement, type ProtectedAction } from '@common/verification/permissions'
import { computed } from 'vue'
import { useUserStore } from '../session/userStore'

const minute = 60_000

/**
 * The remaining time of the lock after a change of security settings, as text. Undefined without a lock.
 * The settings are loaded only while `isEnabled`.
 */
export function useSecurityLock(deed: ProtectedAction, matters = () => true) {
  const security = useAsyncData(useUserStore().getSetting, () => (matters() ? memberId() : undefined))
  const text = computed(() => {
    const barrier = security.data && missingRequirement(deed, security.data)
    return barrier?.is === 'locked' ? waitText(barrier.seconds) : undefined
  })
  security.keepFresh(() => (text.value ? minute : undefined))
  usePageVisibility().onReturn(() => void security.renew())
  return text
}
