/*
 * Korean wording for an invitation and the congratulation after registering; inviteToCheck is a
 * fragment that needs more text after it.
 */
import type * as en from '../en/promotion'

export const promotion: typeof en.promotion = {
  // Invitation
  inviteGet: '받기',
  inviteSend: '초대 보내기',
  inviteSuccess: '성공 시 초대가 발급됩니다',
  inviteNow: '지금 참여하기',
  inviteRegister: '성공적인 등록 후 발급',
  inviteRegNow: '지금 등록하기',

  // Registration
  regCongratulations: '축하합니다~',
  regGift: '보상',
  regGiftTip: '귀하의 자산에 도착했습니다',
  inviteToCheck: '확인하려면',
}
