/*
 * Chinese wording for the banners that promote inviting friends and registering.
 */
import type * as en from '../en/promotion'

/**
 * regGift and regGiftTip are fragments to be read around the gift: "赠送", the gift, "已到您资产".
 */
export const promotion: typeof en.promotion = {
  // Invitation
  inviteGet: '领',
  inviteSend: '邀请送',
  inviteSuccess: '邀请成功即发放',
  inviteNow: '立即参与',
  inviteRegister: '注册成功即发放',
  inviteRegNow: '立即注册',

  // Registration
  regCongratulations: '恭喜您~',
  regGift: '赠送',
  regGiftTip: '已到您资产',
  inviteToCheck: '去查看',
}
