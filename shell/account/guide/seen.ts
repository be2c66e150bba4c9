import { useRootStore } from '../../session/root'

/** Under this the device keeps that its user has seen the guide. A new guide is shown once more. */
export const seenKey = (): string => `APP_START_VERSION_${useRootStore().guidVersion}`
