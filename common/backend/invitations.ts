/*
 * Describes the requests about inviting friends: the settings of the campaign, the shares of the
 * fees, the member's own code and reward, and the invited friends with what they have brought in.
 * The two long lists come page by page and share their defaults and their parser settings, so a
 * change to either constant or key has to suit both.
 */
import { listsParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { queryForm, get } from './endpoint'

interface PageQuery {
  limit?: number
  page: number
  /** Ignored by the back end, but required. */
  number?: number
}
/**
 * Fills in what `PageQuery` leaves optional. `page` isn't here, so each caller has to name it.
 */
const defaults = { limit: 20, number: 1 }

export const invitations = {
  campaigns: get<
    object,
    { activityInviteEnable: boolean; activityRegisterEnable: boolean; activityStartTime: number }
  >('/uc/invite/config'),
  advert: get<object, { isAdv: boolean }>('/uc/invite/adv'),
  /** The shares of a friend's fees that are paid to the inviting member, and back to the friend. */
  rates: get<object, { inviteRebate: number; invitedRebate: number }>(
    '/activity/welfare-center/invite-benefits',
  ),
  own: get<object, { receivedRewardAmount: DecimalValue; promotionPrefix: string; promotionCode: string }>(
    '/activity/welfare-center/invite-benefits-reward',
  ),
  friends: queryForm<PageQuery, { records: InvitedFriend[]; pages: number }>('/uc/invite/list', {
    defaults,
    parse: listsParser({ records: ['invitedAccount'] }),
  }),
  rewards: queryForm<PageQuery, { records: InviteReward[]; pages: number }>('/uc/invite/reward-list', {
    defaults,
    parse: listsParser({ records: ['invitedAccount'] }),
  }),
  total: queryForm<object, { memberCount: number; sumAmount: DecimalValue }>('/uc/invite/total'),
}

export interface InvitedFriend {
  invitedAccount: string
  registrationTime: number
  /** In USDT. */
  totalRewardAmountStr: string
}

export interface InviteReward {
  invitedAccount: string
  rewardTime: number
  /**
   * Amounts are text: convert them before adding, as '1' + '2' gives '12'.
   */
  rewardCoinAmountStr: string
  coinUnit: string
  rewardUsdtAmountStr: string
}
