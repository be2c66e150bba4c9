/*
 * Loads the member's invitation data and two paged lists about invited friends. Both lists are
 * mapped to one row shape, with accounts masked and amounts cut during the mapping, so a view gets
 * display-ready text and can treat the lists alike. The invitation and the total are loaded again
 * when the user returns to the page.
 */
import { invitations } from '@common/backend/invitations'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { countedPage, mapPage, usePages } from '@common/async/paging'
import { truncateAmount, maskAccount } from './formatting'

export function useInvitation() {
  const rates = useAsyncData(() => call(invitations.rates))
  const invitation = useAsyncData(() => call(invitations.own))
  usePageVisibility().onReturn(invitation.refresh)
  // Returning to the page reloads just the invitation; this refresh reloads the rates too and
  // settles when both are done.
  return { rates, invitation, refresh: () => Promise.all([rates.refresh(), invitation.refresh()]) }
}

export function useInviteTotal() {
  const total = useAsyncData(() => call(invitations.total))
  usePageVisibility().onReturn(total.refresh)
  return total
}

/**
 * The common row of both lists; time is the registration for a friend and the payment for a
 * reward.
 */
export interface FriendRecord {
  account: string
  time: number
  /** In US dollars. */
  worth: string
  /** The amount in the coin that was paid. */
  coins?: string
}

const useFriends = () =>
  usePages<FriendRecord>(async (page, limit) =>
    mapPage(countedPage(await call(invitations.friends, { page, limit }), page), (friend) => ({
      account: maskAccount(friend.invitedAccount),
      time: friend.registrationTime,
      worth: `$${truncateAmount(friend.totalRewardAmountStr, 8)}`,
    })),
  )

/**
 * Coin amounts keep up to 18 decimals, dollar values 8, as small coin amounts would otherwise be
 * cut to 0.
 */
const useFriendRewards = () =>
  usePages<FriendRecord>(async (page, limit) =>
    mapPage(countedPage(await call(invitations.rewards, { page, limit }), page), (reward) => ({
      account: maskAccount(reward.invitedAccount),
      time: reward.rewardTime,
      worth: `$${truncateAmount(reward.rewardUsdtAmountStr, 8)}`,
      coins: `${truncateAmount(reward.rewardCoinAmountStr, 18)} ${reward.coinUnit}`,
    })),
  )

/**
 * Holds the composables themselves, not their results, so a list starts loading when a view calls
 * useRecords.
 */
export const friendLists = {
  friends: { useRecords: useFriends, amountTitle: 'rewordsTotal', emptyText: 'noFriendsYet' },
  rewards: { useRecords: useFriendRewards, amountTitle: 'inviteRewardValue', emptyText: 'noAwards' },
} as const
