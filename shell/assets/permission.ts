import { createPermissionCheck } from '@common/verification/permissionCheck'
import { closePopups, pages } from '@kit'
import { refreshSecurity } from '../session/refreshMember'
import { useUserStore } from '../session/user'
import { openPopup } from '../views/openPopup'
import { confirm } from '../views/dialog/confirm'
import { assetPopups } from './popups'

/** May the member do this with his money? If not, he hears why. */
export const checkPermission = createPermissionCheck({
  security: () => useUserStore().userSetting,
  renew: refreshSecurity,
  place: pages.current,
  confirm,
  showNeeds(needs, title) {
    // The sheet from which he has asked makes way.
    closePopups()
    void openPopup(assetPopups.proofs, { needs, title })
  },
})
