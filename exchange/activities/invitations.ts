/*
 * Rewards members for the friends they invite and answers the calls about it. A registration
 * brings the host a coin gift and a box, and the friend a box. After that, the fees of the
 * friend's trades are shared: a part goes to the host and a smaller one back to the friend. What
 * hosts receive in coins is kept in memory, newest first, and the lists and totals are computed
 * from these records.
 */
import { invitations } from '@common/backend/invitations'
import type { InviteReward } from '@common/backend/invitations'
import { withQuery } from '@common/texts/addresses'
import type { Decimal } from 'decimal.js'
import { day, midnightAfter } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { translations } from '../core/wording'
import { toDecimal, zero, toWireAmount } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import { free, house } from '../money/ledgerAccounts'
import { maskMail, maskPhone } from '../members/register'
import type { Account, Members } from '../members/register'
import type { Awards } from './awards'
import type { Action } from './actions'

/**
 * Of a fee of 0.002 BTC, the host gets 0.0004 and the friend 0.0002, which leaves 0.0014 in the
 * house's fee account.
 */
const [hostFeeShare, friendFeeShare] = [0.2, 0.1]
const gift = { coin: 'DOGE', amount: 30 } as const
const feeDecimals = 8

const friendRegistered = translations(
  'A friend registered',
  '好友注册成功',
  '好友註冊成功',
  '友達の登録',
  '친구 가입',
  'Bạn bè đăng ký',
)
const welcomeBox = translations(
  'Registered by invitation',
  '受邀注册',
  '受邀註冊',
  '招待による登録',
  '초대 가입',
  'Đăng ký qua lời mời',
)

interface Earned {
  readonly friend: Account
  readonly time: number
  readonly coin: string
  readonly amount: Decimal
  /** In USDT, at the time of the reward. */
  readonly worth: Decimal
}

interface Dependencies {
  ledger: Ledger
  members: Members
  coins: Pick<Coins, 'price'>
  awards: Awards
}

export function serveInvitations(context: ExchangeContext, { ledger, members, coins, awards }: Dependencies) {
  const { clock } = context
  const since = clock.now() - day
  // By the host's user id. A host without rewards has no entry and reads as an empty list.
  const rewards = new Map<number, Earned[]>()
  const earnedBy = (host: number): readonly Earned[] => rewards.get(host) ?? []
  const worthOf = (earned: readonly Earned[]) => earned.reduce((sum, { worth }) => sum.plus(worth), zero)

  function addReward(host: number, friend: Account, coin: string, amount: Decimal): void {
    // The worth is fixed at the price of this moment, so later price changes don't alter totals
    // already shown.
    const price = coin === 'USDT' ? 1 : coins.price(coin)
    const worth = amount.times(price).toDecimalPlaces(feeDecimals)
    // Puts the new reward in front, which gives the paged list its order without sorting.
    rewards.set(host, [{ friend, time: clock.now(), coin, amount, worth }, ...earnedBy(host)])
  }

  context.answer(invitations.campaigns, ({ member }) => ({
    activityInviteEnable: true,
    activityRegisterEnable: !member || !members.of(member).isReturning,
    activityStartTime: since,
  }))
  context.answerMember(invitations.advert, () => ({ isAdv: true }))
  context.answer(invitations.rates, () => ({ inviteRebate: hostFeeShare, invitedRebate: friendFeeShare }))
  context.answerMember(invitations.own, ({ member: { user }, objectStore }) => {
    const { promotionCode = '' } = user
    return {
      receivedRewardAmount: toWireAmount(worthOf(earnedBy(user.id))),
      promotionPrefix: withQuery(new URL('../sites/share/register', objectStore).href, { promotionCode }),
      promotionCode,
    }
  })

  // Renames the request's fields to those that the paging helper takes.
  const page = ({ page: pageNo, limit: pageSize }: { page?: string; limit?: string }) => ({
    pageNo,
    pageSize,
  })
  context.answerMember(invitations.friends, ({ fields, member: { user } }) =>
    toCountedPage(members.invitedBy(user.id), page(fields), (friend) => ({
      invitedAccount: nameOf(friend),
      registrationTime: friend.createdAt,
      totalRewardAmountStr: worthOf(earnedBy(user.id).filter((earned) => earned.friend === friend)).toFixed(),
    })),
  )
  context.answerMember(invitations.rewards, ({ fields, member: { user } }) =>
    toCountedPage(earnedBy(user.id), page(fields), ({ friend, time, coin, amount, worth }): InviteReward => ({
      invitedAccount: nameOf(friend),
      rewardTime: time,
      rewardCoinAmountStr: amount.toFixed(),
      coinUnit: coin,
      rewardUsdtAmountStr: worth.toFixed(),
    })),
  )
  context.answerMember(invitations.total, ({ member: { user } }) => ({
    memberCount: members.invitedBy(user.id).length,
    sumAmount: toWireAmount(worthOf(earnedBy(user.id))),
  }))

  return {
    /** The inviting member's box opens a day later. */
    rewardInvitation(friend: Account): void {
      const host = friend.invitedBy
      // Zero would be a valid id here, hence the comparison with undefined.
      if (host === undefined) return
      awards.give(host, { name: friendRegistered, bill: 'inviteReward' }, gift)
      // The gift is recorded as earned by hand, because giving an award doesn't add to the list.
      // Boxes are left out of it.
      addReward(host, friend, gift.coin, toDecimal(gift.amount))
      // Opens at the midnight after the registration, while the friend's own box below gets no
      // such start.
      const opens = { box: 2, from: midnightAfter(clock.now()) } as const
      awards.give(host, { name: friendRegistered, bill: 'inviteReward' }, opens)
      awards.give(friend.user.id, { name: welcomeBox, bill: 'inviteReward' }, { box: 2 })
    },
    count({ member, fee }: Action): void {
      const friend = members.byId(member)
      const host = friend?.invitedBy
      // Deposits and transfers carry no fee and end here, as do trades of members whom nobody
      // invited.
      if (!fee || !friend || host === undefined) return
      const { coin, amount } = fee
      const part = (rate: number) => amount.times(rate).toDecimalPlaces(feeDecimals)
      const [hosts, friends] = [part(hostFeeShare), part(friendFeeShare)]
      // A tiny fee can round to nothing at 8 decimals. The friend's share, half as large, is then
      // dropped as well.
      if (hosts.isZero()) return
      // Both shares come out of the house's fee account in the coin of the fee, so the house pays
      // them from what it has taken. The host's bill names the friend in masked form.
      ledger.moveAll(
        [house.fees, free(host), coin, hosts, { received: { kind: 'inviteReward', name: nameOf(friend) } }],
        [house.fees, free(member), coin, friends, { received: { kind: 'feeRebate' } }],
      )
      // Records the host's share alone; the friend's rebate is no invitation income and appears
      // just in his bills.
      addReward(host, friend, coin, hosts)
    },
  }
}

/**
 * Prefers the mail address to the phone number, both masked, and falls back to the uid for an
 * account with neither.
 */
const nameOf = ({ phone, mail, user }: Account) =>
  mail ? maskMail(mail) : phone ? maskPhone(phone) : user.uid
