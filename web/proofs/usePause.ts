import { useAsyncData } from '@common/asking/useFirstLoad'
import { memberId, usePage } from '@common/halves/half'
import { waitText } from '@common/proofs/gate'
import { missingRequirement, type ProtectedAction } from '@common/proofs/permissions'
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
  usePage().onReturn(() => void security.renew())
  return text
}
