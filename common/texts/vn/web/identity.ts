/*
 * Guides a member through identity verification in Vietnamese: the status, the choice of document,
 * a short video of the face and the result.
 */
import type * as en from '../../en/web/identity'

/**
 * The actions BLINK, MOUTH, NOD and YAW are lower-case phrases because they land inside
 * recordInfo. With NOD and 5 seconds it reads "Nhìn vào camera và gật đầu khi quay video trong 5
 * giây sao cho thấy rõ cả khuôn mặt." There are no spaces beside the bars, so they have to be
 * added when the parts are joined. Both bars must survive an edit.
 */
export const identity: typeof en.identity = {
  // Status
  verification: 'Xác minh danh tính',
  identity: 'Danh tính',
  uncertified: 'Chưa xác minh',
  certifiedReject: 'Không được chấp nhận',
  nohyuany: 'Lý do',
  idTxt: 'Khi đã xác minh, bạn có thể rút nhiều hơn và giao dịch với người khác.',
  idVerifyOne: 'Hãy chuẩn bị căn cước hoặc hộ chiếu. Chỉ mất khoảng ba phút.',
  authenticationStart: 'Bắt đầu',
  shimshenhe: 'Đang xét duyệt',
  certificationInVerificationTipsText:
    'Chúng tôi đang kiểm tra giấy tờ của bạn, thường xong trong vòng một ngày.',
  shenfenzheng: 'Căn cước',
  huzhao: 'Hộ chiếu',

  // Result
  authSuccess: 'Đã xác minh danh tính',
  authSuccessInfo: 'Hạn mức mới của bạn đã có hiệu lực.',
  backPersonal: 'Xong',
  authFail: 'Xác minh không thành công',

  // A video of the face
  recordVideo: 'Quay một video ngắn',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: 'Nhìn vào camera và|khi quay video trong|sao cho thấy rõ cả khuôn mặt.',
  BLINK: 'chớp mắt',
  MOUTH: 'mở miệng',
  NOD: 'gật đầu',
  YAW: 'quay đầu sang hai bên',
  miao: 'giây',
  dontHat: 'Không đội mũ',
  notGlasses: 'Không đeo kính',
  brightLight: 'Đủ ánh sáng',
  startRecord: 'Quay video',
  authLoading: 'Đang kiểm tra video…',
  knowFail: 'Không nhận ra khuôn mặt của bạn',
  reRecord: 'Quay lại video',
}
