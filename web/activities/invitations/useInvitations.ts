import { invitations, type InvitedFriend, type InviteReward } from '@common/backend/invitations'
import { call } from '@common/half'
import { countedPage, usePages } from '@common/paging'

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
