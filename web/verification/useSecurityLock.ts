import { useAsyncData } from '@common/async/useAsyncData'
import { memberId, usePageVisibility } from '@common/runtime/runtime'
import { formatLockNotice } from '@common/verification/permissionCheck'
import { missingRequirement, type ProtectedAction } from '@common/verification/permissions'
import { computed } from 'vue'
import { useUserStore } from '../session/userStore'

const refreshIntervalMs = 60_000

/**
 * The remaining time of the lock after a change of security settings, as text. Undefined without a lock.
 * The settings are loaded only while `isEnabled`.
 */
export function useSecurityLock(action: ProtectedAction, isEnabled = () => true) {
  const security = useAsyncData(useUserStore().getSetting, () => (isEnabled() ? memberId() : undefined))
  const text = computed(() => {
    const requirement = security.data && missingRequirement(action, security.data)
    return requirement?.is === 'locked' ? formatLockNotice(requirement.seconds) : undefined
  })
  security.keepFresh(() => (text.value ? refreshIntervalMs : undefined))
  usePageVisibility().onReturn(() => void security.refresh())
  return text
}
