/*
 * Supplies the Vietnamese texts for changing a phone number or email address, after which the user
 * has to log in again.
 */
import type * as en from '../../en/web/verifyP'

/**
 * With phone in place of {type}, tip2 reads "Sau khi đổi, hãy đăng nhập bằng số điện thoại mới."
 * The word is in lower case because it stands within sentences.
 */
export const verifyP: typeof en.verifyP = {
  toLogin: 'Đăng nhập',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: 'số điện thoại',
  tip1: 'Mã đăng nhập và rút tiền được gửi đến {type} này.',
  tip2: 'Sau khi đổi, hãy đăng nhập bằng {type} mới.',
  tip3: 'Để bảo vệ tài sản, bạn không thể chuyển tài sản đi trong 24 giờ sau khi thay đổi.',
  haveBind: 'Đã liên kết {type}',
  labelTip: 'Tôi nhận được mã tại đây',
  getCode: 'Nhận mã',
  cantMobile: 'Không nhận được mã qua số này?',
  cantMail: 'Không nhận được mã qua email này?',
  lbNewPhone: 'Số điện thoại mới',
  lbNewEmail: 'Địa chỉ email mới',
  updateTip: 'Đã đổi {type}. Vui lòng đăng nhập lại.',

  cantGoogle: 'Không dùng được ứng dụng xác thực?',
}
