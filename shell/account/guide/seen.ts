/*
 * Keeps a stored yes-or-no value under a key that ends in the root store's `guidVersion`.
 */
import { storedValue, yesOrNo } from '@common/runtime/deviceStorage'
import { useRootStore } from '../../session/root'

export const seenGuide = () => storedValue(`APP_START_VERSION_${useRootStore().guidVersion}`, yesOrNo(false))
