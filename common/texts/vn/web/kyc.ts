/*
 * Words the Vietnamese steps for checking a document, from its type and number to the photos and
 * the outcome. Members who are already verified see their limits and personal details instead.
 */
import type * as en from '../../en/web/kyc'

/**
 * Given name and surname are asked for separately by plsInputName and plsInputSurname, while
 * realName labels the full name. The reasons for a failure are of two kinds: the three
 * verifyFailReason texts concern the document, cnVerifyReason the light and the face. A failed
 * upload is a separate case, where sendAgain offers to send the same documents again, whereas
 * retry starts from the beginning.
 */
export const kyc: typeof en.kyc = {
  // Verified
  finishKYC: 'Danh tính của bạn đã được xác minh',
  accountLimit: 'Hạn mức',
  dayWithdrawLimit: 'Rút tiền mỗi ngày',
  dayTradeLimit: 'Giao dịch mỗi ngày',
  c2c: 'Giao dịch C2C',
  noLimit: 'Không giới hạn',
  personalInfo: 'Thông tin cá nhân',
  realName: 'Họ tên',
  cardName: 'Số giấy tờ',
  idCardType: 'Loại giấy tờ',

  // Document type
  country: 'Quốc gia hoặc khu vực cấp',
  document: 'Giấy tờ của bạn',
  documentTip: 'Chọn loại còn hạn và có ảnh của bạn.',

  // Name and number
  titleOne: 'Thông tin cá nhân',
  plsInputName: 'Nhập tên của bạn',
  plsInputSurname: 'Nhập họ của bạn',
  plsInputIdNum: 'Nhập số giấy tờ',

  // Photos of the document
  titleTwo: 'Xác minh giấy tờ',
  verifyStepTitle: 'Hãy chụp giấy tờ của bạn',
  verifyStep1: 'Đặt giấy tờ trên mặt phẳng, tối màu.',
  verifyStep2: 'Tránh bóng và phản chiếu.',
  verifyStep3: 'Bốn góc và mọi dòng chữ phải rõ ràng.',
  verifyStep4: 'Không dùng được camera ở đây?',
  clickToBrowser: 'Tiếp tục trong trình duyệt',
  startVerify: 'Mở camera',
  photoCardFront: 'Mặt trước',
  photoCardBack: 'Mặt sau',
  photoCardTip: 'Đưa toàn bộ giấy tờ vào khung',
  takePhoto: 'Chụp ảnh',
  cameraNotFound: 'Không dùng được camera. Hãy cho phép trong cài đặt điện thoại rồi thử lại.',

  // Errors
  reasonList: 'Lý do',
  verifyFailReason1: 'Ảnh bị mờ hoặc quá tối.',
  verifyFailReason2: 'Giấy tờ bị thiếu một phần.',
  verifyFailReason3: 'Họ tên hoặc số không khớp với giấy tờ.',
  cnVerifyReason: 'Ánh sáng yếu hoặc khuôn mặt chưa nằm trọn trong khung.',
  retry: 'Làm lại từ đầu',
  notSent: 'Chưa gửi được giấy tờ',
  sendAgain: 'Gửi lại',
  sending: 'Đang gửi giấy tờ…',
}
