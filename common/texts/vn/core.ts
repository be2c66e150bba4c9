/*
 * Holds the Vietnamese texts of the tab bar, session, payment links, favorites and shortcuts, in
 * the shape the English module declares.
 */
import type * as en from '../en/core'

/**
 * A key left out here, or one the English type lacks, stops compilation.
 */
export const core: typeof en.core = {
  // Tab bar
  shouye: 'Trang chủ',
  quotes: 'Thị trường',
  spot: 'Giao ngay',
  contract: 'Hợp đồng',
  zichan: 'Tài sản',

  // Session
  loginMiss: 'Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.',

  // Payment links
  loginToPay: 'Vui lòng đăng nhập để thanh toán',
  zhifsb: 'Thanh toán không thành công',

  // Favorites
  addSuccess: 'Đã thêm vào yêu thích',
  removeSuccess: 'Đã xóa khỏi yêu thích',

  // Shortcuts
  noticeCenter: 'Thông báo',
  complete: 'Xong',
  leftModel: 'Không lưu',
}
