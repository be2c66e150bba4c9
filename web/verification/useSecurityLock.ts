import { useAsyncData } from '@common/async/useAsyncData'
import { memberId, usePageVisibility } from '@common/runtime/runtime'
import { waitText } from '@common/verification/permissionCheck'
import { missingRequirement, type ProtectedAction } from '@common/verification/permissions'
import { computed } from 'vue'
import { useUserStore } from '../session/userStore'

/** How often it says anew how long it lasts, in ms. */
const minute = 60_000

/**
 * How long a member has to wait with something since his security settings were changed; nothing when he needn't.
 * The exchange isn't asked unless it `matters`.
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
