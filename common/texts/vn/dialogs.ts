/*
 * Supplies the Vietnamese wording of the trading dialogs: closing positions, funding, leverage,
 * margin mode, units, the beginner's guide and coupons. The texts are plain strings without logic,
 * and several are fragments that make a sentence only together with their neighbours or an amount.
 * The English module is imported for its type alone, so this import loads nothing at run time.
 */
import type * as en from '../en/dialogs'

/**
 * The markers ${count} and ${time} stand in single quotes, so they are literal text and not
 * interpolation; backticks would make the compiler look for variables of those names. With a count
 * of 3, confrimCloseAll should read "Đóng tất cả 3 vị thế?". The marker {pairs} has no dollar
 * sign, so the two styles can't be swapped freely. levelMaxVolume1 and levelMaxVolume2 enclose an
 * amount, and marketPing, marketPingFull, marketPingPosition and q_q read in that order as one
 * question.
 */
export const dialogs: typeof en.dialogs = {
  // Small dialogs of the trading screens
  close: 'Đóng',
  notip: 'Không hỏi lại',
  marketPing: 'Đóng toàn bộ vị thế',
  marketPingFull: 'theo giá thị trường',
  marketPingPosition: 'ngay',
  q_q: '?',
  confrimCloseAll: 'Đóng tất cả ${count} vị thế?',
  closesOthers: 'Bao gồm cả vị thế ở các cặp đang không hiển thị: {pairs}.',
  allPingMarketTip: 'Vị thế được đóng theo giá thị trường, có thể chênh lệch đôi chút so với giá hiển thị.',
  currentChargeFee: 'Tỷ lệ funding hiện tại:',
  currentChargeFeeExplain:
    'Được thanh toán mỗi ${time} giờ giữa bên Long và Short. Nếu dương, Long trả cho Short; nếu âm, Short trả cho Long.',
  chargeExpense: 'Phí funding',
  positionValue: 'Giá trị vị thế',
  payFee: 'Tỷ lệ funding',
  levelMaxVolume1: 'Với đòn bẩy này bạn chỉ có thể đặt thêm tối đa',
  levelMaxVolume2: 'nữa. Đặt lệnh với số lượng đó?',
  cont: 'HĐ',

  // Leverage
  adjustLeverage: 'Chỉnh đòn bẩy',
  current: 'Đòn bẩy hiện tại',
  maxPosition: 'Có thể mở',
  less: 'Giảm',
  more: 'Tăng',

  // Margin mode
  marginMode: 'Chế độ ký quỹ',
  marginModeNote: 'Chỉ áp dụng cho hợp đồng này. Không thể đổi khi đang có vị thế hoặc lệnh chờ.',
  crossed: 'Chéo',
  fixed: 'Cô lập',
  crossedInfo: 'Mọi vị thế chéo dùng chung số dư ví hợp đồng. Khi bị thanh lý, bạn có thể mất toàn bộ số dư.',
  fixedInfo: 'Mỗi vị thế có ký quỹ riêng. Khi bị thanh lý, bạn chỉ mất khoản ký quỹ đó.',

  // Units
  tradeUnit: 'Đơn vị số lượng',
  positionCount: 'Số hợp đồng',
  positionCoin: 'Số coin',
  positionCoinUnit: 'Coin',
  positionUnit: 'Đơn vị vị thế',

  // Terms and guide
  contractTerms: 'Cảnh báo rủi ro hợp đồng',
  agreeToTerms: 'Tôi đã đọc và đồng ý',
  contractGuide: 'Hợp đồng trong bốn bước',
  skip: 'Bỏ qua',
  nextStep: 'Tiếp',
  startTrading: 'Bắt đầu giao dịch',
  guideFunds: 'Nạp vốn',
  guideFundsInfo: 'Chuyển USDT từ ví giao ngay sang ví hợp đồng để làm ký quỹ.',
  guideLeverage: 'Chọn đòn bẩy và chế độ ký quỹ',
  guideLeverageInfo: 'Đòn bẩy nhân cả lãi lẫn lỗ. Hãy bắt đầu với đòn bẩy thấp và ký quỹ cô lập.',
  guideOrder: 'Đặt lệnh',
  guideOrderInfo:
    'Mua nếu bạn nghĩ giá sẽ tăng, bán nếu nghĩ giá sẽ giảm. Lệnh giới hạn chờ giá của bạn, lệnh thị trường khớp ngay.',
  guidePosition: 'Theo dõi vị thế',
  guidePositionInfo: 'Chú ý giá thanh lý, đặt chốt lời và cắt lỗ để vị thế tự đóng.',

  // Coupons
  couponTitle: 'Dùng phiếu ưu đãi',
  myTrialCoupon: 'Phiếu trải nghiệm của tôi',
  trialExpried: 'Hiệu lực',
  noUse: 'Không dùng',
  useCoupon: 'Hãy chọn một phiếu',

  // Menu and settings
  zijinhuazhuan: 'Chuyển',
  transrecord: 'Lịch sử',
  contractInfo: 'Thông tin hợp đồng',
  importantTip: 'Thông báo',
}
