import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: 'Từ',
  dao: 'Đến',
  spotAccount: 'Ví giao ngay',
  contractAccount: 'Ví hợp đồng',
  swapAccounts: 'Đổi chiều',
  allTransfer: 'Tất cả',
  maxCanOut: 'Có thể chuyển',
  inUse: 'Đang dùng',
  occupyExplainTitle: 'Đang dùng',
  occupyExplainContent:
    'Tài sản đang được giữ cho lệnh chờ và vị thế. Bạn có thể chuyển sau khi lệnh khớp, bị hủy hoặc vị thế được đóng.',
  canNotBeEmpty: 'Nhập số lượng',
  huazhuanchenggong: 'Đã chuyển',
  transferFail: 'Chuyển không thành công. Vui lòng thử lại.',
  'transfer-tips-for-contract-activity':
    'Bạn đang tham gia chương trình thưởng trải nghiệm. Chuyển số này ra khỏi ví hợp đồng sẽ kết thúc chương trình và tiền thưởng bị thu hồi. Vẫn chuyển?',

  // Coins that are on their way out
  requestSubmitted: 'Đã gửi yêu cầu',
  checkWithdrawalDetail: 'Xem chi tiết rút',
  returnToAccountOverview: 'Về trang tài sản',

  // The assets tab
  zonglan: 'Tổng quan',
  valuationTotalAssets: 'Tổng giá trị',
  chongbi: 'Nạp',
  tibi: 'Rút',
  huazhuan: 'Chuyển',
  capital2: 'Số dư',
  yincangxiaoebizhong: 'Ẩn dưới {min} USDT',

  // The last deposit
  rechargeFinish: 'Khoản nạp {money} {unit} đã đến',
  rechargeProcess: 'Khoản nạp {money} {unit} đang được xác nhận',
  rechargeFailed: 'Khoản nạp {money} {unit} không được cộng',

  // The contract account
  keyongbaozhengjin: 'Ký quỹ khả dụng',
  occupyMargin: 'Ký quỹ đang dùng',
  noProfitOrLossWasRealized: 'Lãi/lỗ chưa chốt',
  positionMargin: 'Ký quỹ vị thế',
  futuesBonus: 'Tiền thưởng',

  // Earn
  finance: {
    finance: 'Sinh lời',
    flexible: 'Linh hoạt',
    fixed: 'Cố định',
    earning: 'Đang sinh lời',
    redemption: 'Đã tất toán',
    yearRate: 'Lãi suất năm',
    term: '{days} ngày',
    income: 'Lợi nhuận',
    incomeTotal: 'Tổng lợi nhuận',
    incomeYesterday: 'Lợi nhuận hôm qua',
    start: 'Bắt đầu sinh lời',
  },

  // What a withdrawal needs
  needSetPassword: 'Hãy đặt mật khẩu đăng nhập trước khi rút.',
  toSetting: 'Đặt ngay',
  withdrawMinutesAfter: 'Có thể rút sau ${minutes} phút',
  withdrawHourAfter: 'Có thể rút sau ${hour} giờ',
  withdrawHourAndMinutesAfter: 'Có thể rút sau ${hour} giờ ${minutes} phút',
  withdrawSelectTetworkErrorTips: 'Hiện không thể rút coin này',
}
