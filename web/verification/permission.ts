/*
 * Connects the shared permission check to the user store and to a popup for unmet requirements.
 * `showRequirements` fills the refs that the overlay's render function reads, then mounts it. All
 * calls share this one state, so a later one replaces the requirements shown.
 */
import { usePageVisibility } from '@common/runtime/runtime'
import { createPermissionCheck } from '@common/verification/permissionCheck'
import type { Requirement } from '@common/verification/permissions'
import { h, shallowRef } from 'vue'
import { createOverlay } from '../page/overlay'
import { useUserStore } from '../session/userStore'
import { confirm } from '../views/dialog/ask'
import RequirementsPopup from './RequirementsPopup.vue'

const missing = shallowRef<{ requirements: readonly Requirement[]; title?: string; from?: string }>()
const isShown = shallowRef(false)
const close = () => void (isShown.value = false)
const mountPopup = createOverlay(
  () => h(RequirementsPopup, { show: isShown.value, ...missing.value, onClose: close }),
  close,
)

function showRequirements(requirements: readonly Requirement[], title?: string): void {
  // `#/c2c?tab=order` gives `/c2c`; without a hash, `from` is undefined.
  missing.value = { requirements, title, from: /^#([^?]*)/.exec(location.hash)?.[1] }
  isShown.value = true
  mountPopup()
}

/** Resolves with whether the member may do this. If not, shows the reason. */
export const checkPermission = createPermissionCheck({
  // A function, so the store is looked up when needed and not on import, when Pinia may not be
  // active yet.
  security: () => useUserStore().setting,
  refresh: () => useUserStore().getSetting(),
  place: () => usePageVisibility().isShown(),
  confirm,
  showRequirements,
})
