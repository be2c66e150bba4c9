import { gateWith } from '@common/proofs/gate'
import { refreshSecurity } from '../session/refreshMember'
import { useUserStore } from '../session/user'
import { askPopup } from '../views/askPopup'
import { confirm } from '../views/dialog/confirm'
import { assetPopups } from './popups'

/** May the member do this with his money? If not, he hears why. */
export const may = gateWith({
  security: () => useUserStore().userSetting,
  renew: refreshSecurity,
  confirm,
  showNeeds: (needs, title) => void askPopup(assetPopups.proofs, { needs, title }),
})
