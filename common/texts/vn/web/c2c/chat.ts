/*
 * Supplies the Vietnamese wording of the C2C order chat, from the warning about the other party's
 * verified name to the notices for unsent messages.
 */
import type * as en from '../../../en/web/c2c/chat'

/**
 * The three failure texts differ: repeat offers a resend by tapping, notSent blames the lost
 * connection and asks for a later try, offline reports that reconnecting is under way.
 */
export const chat: typeof en.chat = {
  chatPage: {
    tip: 'Tên đã xác minh của đối phương là {name}. Đừng tin tài khoản mang tên khác hay lời mời giao dịch ngoài đơn này.',
    slTip: 'Có vấn đề?',
    cs: 'Liên hệ hỗ trợ',
    slRes: 'Chọn tin nhắn',
    slRes2: 'Nhắn cho đối phương',
    sending: 'Đang gửi…',
    repeat: 'Chưa có phản hồi. Chạm để gửi lại',
    notSent: 'Chưa gửi được vì mất kết nối. Kết nối sẽ tự trở lại, vui lòng thử lại sau giây lát.',
    offline: 'Mất kết nối. Đang thử lại…',
  },
}
