/*
 * Supplies the Japanese texts for invitations and registration gifts. regGiftTip begins with an
 * object particle, so the gift must be named before it.
 */
import type * as en from '../en/promotion'

export const promotion: typeof en.promotion = {
  // Invitation
  inviteGet: 'もらう',
  inviteSend: '招待でもらえる',
  inviteSuccess: '招待が成立するとすぐに進呈します',
  inviteNow: '今すぐ参加',
  inviteRegister: '登録が完了するとすぐに進呈します',
  inviteRegNow: '今すぐ登録',

  // Registration
  regCongratulations: 'おめでとうございます',
  regGift: 'プレゼント',
  regGiftTip: 'を資産に追加しました',
  inviteToCheck: '確認する',
}
