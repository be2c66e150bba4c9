/*
 * Provides the Vietnamese texts for support requests: the list with its filters, the details, the
 * form for a new request and the conversation with the staff.
 */
import type * as en from '../../en/web/tickets'

/**
 * Two filters have a choice without restriction: all_order ("Tất cả") goes with the states, all
 * ("Mọi lúc") with the periods. The text of stillUploading is the same as in the C2C order texts,
 * so a change of wording belongs in both.
 */
export const tickets: typeof en.tickets = {
  // The list
  my: 'Yêu cầu hỗ trợ',
  submit: 'Yêu cầu mới',
  all_order: 'Tất cả',
  status_in: 'Đang xử lý',
  status_handle: 'Đã trả lời',
  status_closed: 'Đã đóng',
  chooseday: 'Khoảng thời gian',
  all: 'Mọi lúc',
  d7: '7 ngày',
  d30: '30 ngày',
  m3: '3 tháng',
  none: 'Không có yêu cầu trong thời gian này',

  // Details
  ticket: 'Yêu cầu',
  datecreated: 'Ngày gửi',
  dateclose: 'Ngày đóng',
  type: 'Loại',
  mail: 'Email',
  comment: 'Nội dung',
  attachment: 'Ảnh hoặc video',
  detail: 'Chi tiết yêu cầu',
  csreply: 'Trả lời từ hỗ trợ',
  latest: 'Mới nhất',
  enter: 'Mở cuộc trò chuyện',
  close: 'Đóng yêu cầu',

  // The form
  type_tips: 'Vui lòng chọn loại',
  mail_tips: 'Email để chúng tôi liên hệ',
  comment_tips: 'Vui lòng mô tả câu hỏi',
  attachment_title: 'Ảnh hoặc video (không bắt buộc)',
  stillUploading: 'Có tệp chưa tải lên xong. Vui lòng đợi một chút, gửi lại hoặc xóa tệp đó.',
  success: 'Chúng tôi đã nhận câu hỏi',
  success_summary: 'Chúng tôi sẽ sớm trả lời. Bạn xem câu trả lời trong yêu cầu của mình.',
  view_detail: 'Xem yêu cầu',

  // The conversation
  chat: 'Trò chuyện',
  input: 'Viết cho bộ phận hỗ trợ',
  send: 'Gửi',
  staff: 'Hỗ trợ',
}
