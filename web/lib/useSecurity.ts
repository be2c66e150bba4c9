import { useAnswer } from './useAnswer'
import { useUserStore } from './userStore'

/** How the member's account is secured, as `Answered` wants it. Whatever else shows it learns of it as well. */
export const useSecurity = () => useAnswer(useUserStore().getSetting)
