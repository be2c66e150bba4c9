import { storedValue, yesOrNo } from '@common/runtime/deviceStorage'
import { useRootStore } from '../../session/root'

/** Has the user of this phone seen the guide? A new guide is shown once more. */
export const seenGuide = () => storedValue(`APP_START_VERSION_${useRootStore().guidVersion}`, yesOrNo(false))
