import { listsParser } from '../records/lists'
import type { DecimalValue } from '../records/wallets'
import { queryForm, get } from './endpoint'

interface Numbered {
  limit?: number
  page: number
  /** Means nothing. */
  number?: number
}
const usual = { limit: 20, number: 1 }

/** Friends whom a member brings along, and what that earns him. */
export const invitations = {
  /** Whether friends can be invited now, and newcomers are given something. */
  campaigns: get<
    object,
    { activityInviteEnable: boolean; activityRegisterEnable: boolean; activityStartTime: number }
  >('/uc/invite/config'),
  advert: get<object, { isAdv: boolean }>('/uc/invite/adv'),
  /** Parts of a friend's fees that go to the member who has invited him, and back to himself. */
  rates: get<object, { inviteRebate: number; invitedRebate: number }>(
    '/activity/welfare-center/invite-benefits',
  ),
  /** What a member has earned so far, his link and his code. */
  own: get<object, { receivedRewardAmount: DecimalValue; promotionPrefix: string; promotionCode: string }>(
    '/activity/welfare-center/invite-benefits-reward',
  ),
  friends: queryForm<Numbered, { records: InvitedFriend[]; pages: number }>('/uc/invite/list', {
    defaults: usual,
    parse: listsParser({ records: ['invitedAccount'] }),
  }),
  rewards: queryForm<Numbered, { records: InviteReward[]; pages: number }>('/uc/invite/reward-list', {
    defaults: usual,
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
  rewardCoinAmountStr: string
  coinUnit: string
  rewardUsdtAmountStr: string
}
