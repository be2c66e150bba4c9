/*
 * Contains the Vietnamese texts for leaving the registration, reloading a partner's payment page
 * and updating the app.
 */
import type * as en from '../en/hosts'

/**
 * The nested groups are checked key by key like the top level. With an amount of 50 USDT, the tip
 * of leaveRegister reads "Thành viên mới nhận thưởng đến 50 USDT".
 */
export const hosts: typeof en.hosts = {
  // Leaving the registration
  leaveRegister: {
    title: 'Rời đi mà không đăng ký?',
    tip: 'Thành viên mới nhận thưởng đến {amount}',
    registerBonus: 'Đăng ký',
    kycBonus: 'Xác minh',
    rechargeBonus: 'Nạp lần đầu',
    tradeBonus: 'Giao dịch đầu tiên',
    leave: 'Rời đi',
    stay: 'Tiếp tục đăng ký',
  },

  // Payment pages of partners
  shuaxin: 'Tải lại',

  // New version of the app
  already_new: 'Bạn đang dùng phiên bản mới nhất',
  update: {
    title: 'Đã có phiên bản mới',
    tip: 'Có gì mới',
    now: 'Cập nhật ngay',
    fail: 'Cập nhật không thành công. Vui lòng thử lại sau.',
  },
}
