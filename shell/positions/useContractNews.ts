import { topics } from '@common/backend/markets'
import { useTopic } from '../live/useTopic'
import { useUserStore } from '../session/user'

/** Tells when an order, a position or its margin has changed, by whatever hand. */
export function useContractNews(tell: () => void): void {
  const user = useUserStore()
  useTopic(
    'contract',
    () => (user.quonUserInfo.id ? topics.contractOrderChanged(user.quonUserInfo.id) : undefined),
    tell,
  )
}
