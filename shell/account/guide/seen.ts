import { storedValue, yesOrNo } from '@common/runtime/deviceStorage'
import { useRootStore } from '../../session/root'

/** Whether the guide has been shown on this phone. Each version of it is shown once. */
export const seenGuide = () => storedValue(`APP_START_VERSION_${useRootStore().guidVersion}`, yesOrNo(false))
