/*
 * Gathers the Vietnamese texts that many screens need: lists, buttons, login, toasts, date ranges,
 * verification and settings. A large part of the toasts deals with requests whose result is
 * uncertain. They keep apart what was done, what was refused, what never reached the exchange and
 * what is still unknown, because a user who repeats a request that did succeed may carry it out
 * twice. The web texts spread this object first, so a later module there can replace any of these
 * keys.
 */
import type * as en from '../en/shared'

/**
 * czsb reports a failure and invites a retry, while outcomeUnknown asks the user to check first;
 * using the former for a missing reply would encourage a double order. With a time of 10:30,
 * sentBefore says the request of 10:30 was carried out and asks whether to send it again, and
 * sentUnknown asks the same without knowing the result. Several keys share the text "Xác nhận", so
 * a change of wording has to be made in each. canUse follows a number or address, hence the lower
 * case.
 */
export const shared: typeof en.shared = {
  // Lists
  no_data: 'Chưa có dữ liệu',
  noFinds: 'Không tìm thấy kết quả',
  pullData: 'Kéo xuống để làm mới',
  looseData: 'Thả ra để làm mới',
  loading: 'Đang tải…',
  noMore: 'Đã hiển thị tất cả',
  search: 'Tìm kiếm',
  clear: 'Xóa',

  // Buttons
  confirm: 'Xác nhận',
  queren: 'Xác nhận',
  tijiao: 'Xác nhận',
  quxiao: 'Hủy',
  back: 'Quay lại',
  fuzhi: 'Sao chép',
  okay: 'Đã hiểu',
  openOutside: 'Mở trong trình duyệt',
  reloadAgain: 'Tải lại',

  // Login
  Login: 'Đăng nhập',
  exceptionLogin: 'Bạn chưa đăng nhập',
  register: 'Đăng ký',

  // Toasts
  loadFail: 'Không tải được trang',
  loadFailTip: 'Vui lòng kiểm tra kết nối mạng',
  networkSwitch: 'Đường truyền',
  networkError: 'Không có kết nối. Vui lòng kiểm tra mạng và thử lại.',
  fuzhisuccess: 'Đã sao chép',
  czsb: 'Thao tác không thành công. Vui lòng thử lại.',
  czgg: 'Thành công',
  outcomeUnknown:
    'Sàn chưa phản hồi nên thao tác có thể đã được thực hiện. Hãy kiểm tra thông tin hiện tại trước khi thử lại.',
  stillLooking: 'Sàn phản hồi hơi chậm. Chúng tôi sẽ báo cho bạn ngay khi có kết quả.',
  lookingFor: 'Đang tìm yêu cầu bạn gửi lúc {time}…',
  happenedOnce:
    'Bạn đã gửi yêu cầu này trước đó và nó chỉ được thực hiện một lần. Hãy gửi lại nếu bạn muốn thêm lần nữa.',
  sentBefore: 'Bạn đã gửi yêu cầu này lúc {time} và nó đã được thực hiện. Gửi lại?',
  sentUnknown:
    'Bạn đã gửi yêu cầu này lúc {time} nhưng chưa rõ đã được thực hiện hay chưa. Hãy kiểm tra trước. Gửi lại?',
  sendAgain: 'Gửi lại',
  doneAfterAll: 'Yêu cầu bạn gửi trước đó đã được thực hiện.',
  refusedAfterAll: 'Yêu cầu bạn gửi trước đó đã bị từ chối: {reason}',
  neverArrived: 'Yêu cầu bạn gửi trước đó chưa đến được sàn nên chưa được thực hiện.',
  stepTooLate: 'Đơn đã kết thúc trước khi thao tác này đến được sàn.',

  // Date range
  filterTime: 'Chọn thời gian',
  viewLast90DaysHistory: 'Có thể xem lịch sử trong 90 ngày gần nhất',
  jin7tian: '7 ngày qua',
  jin30tian: '30 ngày qua',
  near90: '90 ngày qua',
  applyDates: 'Xác nhận',
  chongzhi: 'Đặt lại',

  // Verification by a captcha and a code
  safeVerify: 'Xác minh bảo mật',
  shoujiyanzheng: 'Xác minh điện thoại',
  EmailVerification: 'Xác minh email',
  gugeyanzheng: 'Ứng dụng xác thực',
  swipeRight: 'Kéo sang phải để ghép hình',
  newPuzzle: 'Đổi hình khác',
  chooseBindSafeVerify: 'Chọn cách xác minh đã liên kết',
  canUseType: 'Chọn cách xác minh khác',
  mailbox: 'Email',
  shoujihaoma: 'Số điện thoại',
  // After a number or an address
  canUse: 'dùng được',
  sendCode: 'Gửi mã',
  cantUse: 'Không dùng được cách nào?',
  qinglianxikefu: 'Liên hệ hỗ trợ',
  /** Of an order with an unknown status. */
  lookedInto: 'Đang được kiểm tra',

  // Settings
  Preferences: 'Ngôn ngữ và tiền tệ',
  transactionSet: 'Cài đặt giao dịch',
  General_Setup: 'Chung',
  OrderConfirm: 'Xác nhận mỗi lệnh',
  marketPriceConfirm: 'Xác nhận khi đóng vị thế theo giá thị trường',

  // Screens that the shell and the web app link to
  InviteFriends: 'Mời bạn bè',
  changjianwenti: 'Câu hỏi thường gặp',
  shareTo: 'Chia sẻ',
  saveTheImage: 'Lưu ảnh',
  copyLink: 'Sao chép liên kết',
  imageSavedSuccessfully: 'Đã lưu ảnh',
  badPicture: 'Không đọc được ảnh này. Vui lòng chọn ảnh khác.',
  fileRefused: 'Không thể tải tệp này lên. Vui lòng chọn tệp khác.',
  imageFailed: 'Không thể tạo ảnh. Vui lòng thử lại.',
}
