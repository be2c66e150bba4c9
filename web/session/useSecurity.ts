import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useUserStore } from './userStore'

/** How the member's account is secured, as `Loaded` wants it. Whatever else shows it learns of it as well. */
export const useSecurity = () => useFirstLoad(useUserStore().getSetting)
