/*
 * Holds the Vietnamese texts of invitations and of the gift after registering.
 */
import type * as en from '../en/promotion'

/**
 * regGiftTip starts in lower case because it continues a sentence, after the gift.
 */
export const promotion: typeof en.promotion = {
  // Invitation
  inviteGet: 'Nhận',
  inviteSend: 'Gửi lời mời',
  inviteSuccess: 'Lời mời sẽ được gửi khi thành công',
  inviteNow: 'Tham gia ngay',
  inviteRegister: 'Gửi khi đăng ký thành công',
  inviteRegNow: 'Đăng ký ngay',

  // Registration
  regCongratulations: 'Chúc mừng~',
  regGift: 'Quà',
  regGiftTip: 'đã được cộng vào tài sản của bạn',
  inviteToCheck: 'Kiểm tra',
}
