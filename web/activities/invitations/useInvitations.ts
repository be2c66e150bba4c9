import { invitations, type InvitedFriend, type InviteReward } from '@common/backend/invitations'
import { call, usePage } from '@common/half'
import { useFirstLoad } from '@common/page/useFirstLoad'
import { countedPage, usePages } from '@common/paging'

/** The member's own link and code, and what he and his friends get of each other's fees. */
export function useInvitation() {
  const rates = useFirstLoad(() => call(invitations.rates))
  const own = useFirstLoad(() => call(invitations.own))
  usePage().onReturn(own.renew)
  return { rates, own, refresh: () => Promise.all([rates.renew(), own.renew()]) }
}

/** How many friends have come, and what all of them have brought. */
export function useInviteTotal() {
  const total = useFirstLoad(() => call(invitations.total))
  usePage().onReturn(total.renew)
  return total
}

/** Everybody who has followed the member's invitation, and what that has brought him. */
export const useFriends = () =>
  usePages<InvitedFriend>(async (page, limit) =>
    countedPage(await call(invitations.friends, { page, limit }), page),
  )

/** Each reward that a friend has brought. */
export const useFriendRewards = () =>
  usePages<InviteReward>(async (page, limit) =>
    countedPage(await call(invitations.rewards, { page, limit }), page),
  )
