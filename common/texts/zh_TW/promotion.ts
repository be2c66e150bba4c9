/*
 * Traditional Chinese wording for invitation and registration rewards.
 */
import type * as en from '../en/promotion'

/**
 * inviteGet and inviteSend are verbs that lack an object, so the reward has to come after them.
 */
export const promotion: typeof en.promotion = {
  // Invitation
  inviteGet: '領',
  inviteSend: '邀請送',
  inviteSuccess: '邀請成功即發放',
  inviteNow: '立即參與',
  inviteRegister: '註冊成即發放',
  inviteRegNow: '立即註冊',

  // Registration
  regCongratulations: '恭喜您~',
  regGift: '贈送',
  regGiftTip: '已到您資產',
  inviteToCheck: '去查看',
}
