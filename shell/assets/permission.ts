/*
 * Ties the shared permission check to this app's security settings, current page and dialogs.
 */
import { createPermissionCheck } from '@common/verification/permissionCheck'
import { closePopups, pages } from '@kit'
import { refreshSecurity } from '../session/refreshMember'
import { useUserStore } from '../session/user'
import { openPopup } from '../views/openPopup'
import { confirm } from '../views/dialog/confirm'
import { assetPopups } from './popups'

/** Resolves with whether the member may do this. Otherwise shows what is missing. */
export const checkPermission = createPermissionCheck({
  // A function, so that loading this module doesn't ask for the store, and each call reads the
  // present settings.
  security: () => useUserStore().userSetting,
  refresh: refreshSecurity,
  place: pages.current,
  confirm,
  showRequirements(requirements, title) {
    // Closes what is open first, so that the requirements don't share the screen with another
    // popup.
    closePopups()
    void openPopup(assetPopups.requirements, { requirements, title })
  },
})
