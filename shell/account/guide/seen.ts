import { useRootStore } from '../../session/root'

/** A page above the tabs, on which the app starts as long as nobody has passed it. */
export const guidePage = '/pages/start/guide'

/** Under this the device keeps that its user has seen the guide. A new guide is shown once more. */
export const seenKey = (): string => `APP_START_VERSION_${useRootStore().guidVersion}`
