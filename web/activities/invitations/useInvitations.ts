import { invitations } from '@common/backend/invitations'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { countedPage, mapPage, usePages } from '@common/async/paging'
import { cutAmount, maskAccount } from './formatting'

/** The member's own link and code, and what he and his friends get of each other's fees. */
export function useInvitation() {
  const rates = useAsyncData(() => call(invitations.rates))
  const own = useAsyncData(() => call(invitations.own))
  usePageVisibility().onReturn(own.renew)
  return { rates, own, refresh: () => Promise.all([rates.renew(), own.renew()]) }
}

/** How many friends have come, and what all of them have brought. */
export function useInviteTotal() {
  const total = useAsyncData(() => call(invitations.total))
  usePageVisibility().onReturn(total.renew)
  return total
}

/** A friend in a list: when he came or brought something, and what that is worth; `coins` where it was paid in another coin. */
export interface FriendRecord {
  account: string
  time: number
  worth: string
  coins?: string
}

/** Everybody who has followed the member's invitation, and what that has brought him. */
const useFriends = () =>
  usePages<FriendRecord>(async (page, limit) =>
    mapPage(countedPage(await call(invitations.friends, { page, limit }), page), (friend) => ({
      account: maskAccount(friend.invitedAccount),
      time: friend.registrationTime,
      worth: `$${cutAmount(friend.totalRewardAmountStr, 8)}`,
    })),
  )

/** Each reward that a friend has brought. */
const useFriendRewards = () =>
  usePages<FriendRecord>(async (page, limit) =>
    mapPage(countedPage(await call(invitations.rewards, { page, limit }), page), (reward) => ({
      account: maskAccount(reward.invitedAccount),
      time: reward.rewardTime,
      worth: `$${cutAmount(reward.rewardUsdtAmountStr, 8)}`,
      coins: `${cutAmount(reward.rewardCoinAmountStr, 18)} ${reward.coinUnit}`,
    })),
  )

/** What a list is about, what stands over its sums, and what it says while it is empty. */
export const friendLists = {
  friends: { use: useFriends, sums: 'rewordsTotal', nothing: 'noFriendsYet' },
  rewards: { use: useFriendRewards, sums: 'inviteRewardValue', nothing: 'noAwards' },
} as const
