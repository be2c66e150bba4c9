/*
 * Holds the Vietnamese texts for moving assets: transfers between the spot and contract accounts,
 * the assets tab with the last deposit, the earn products, and withdrawals. The withdrawal texts
 * follow the user from the choice of a method through network, MEMO and amount to the confirmation
 * and the result. Between them stand the errors and the warning about an address that isn't in the
 * address book. The texts hold no limits or fees of their own; amounts come in through
 * placeholders or behind the text.
 */
import type * as en from '../en/assets'

/**
 * A deposit of 5 USDT fills {money} and {unit} of rechargeFinish: "Khoản nạp 5 USDT đã đến".
 * danrizuida, danbizuixiao and dayMaxWithdraw have no placeholder and end where the amount
 * belongs; interpolateOrAppend would add the space, so they need none of their own. term needs no
 * plural choice, since "ngày" stays the same for one day or thirty. The group internalTransfer has
 * other keys than the one in the web app's transfers; they don't collide, because the web app
 * doesn't include this area. The key with hyphens needs its quotes.
 */
export const assets: typeof en.assets = {
  // Transfers between accounts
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
    'Bạn đang tham gia chương trình ưu đãi hợp đồng. Nếu chuyển số này ra khỏi ví hợp đồng, các khoản đã nạp sẽ không còn được tính. Vẫn chuyển?',

  // The assets tab
  zonglan: 'Tổng quan',
  valuationTotalAssets: 'Tổng giá trị',
  chongbi: 'Nạp',
  withdrawCoin: 'Rút {coin}',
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

  // Withdrawals
  withdrawSelectTetworkErrorTips: 'Hiện không thể rút coin này',

  // Withdrawal methods
  woyaotibi: 'Rút',
  selectWithdrawType: 'Chọn cách rút',
  lianshangWithdrawDescription: 'Đến địa chỉ bên ngoài qua mạng',
  internalTransfer: {
    transfer: 'Gửi cho thành viên',
    t3: 'Qua số điện thoại, email hoặc UID, chỉ vài giây',
  },
  sellVirtualCoin: 'Bán lấy tiền mặt',
  sellVirtualCoinDescription: 'Bán cho thành viên khác, nhận vào tài khoản ngân hàng',

  // On-chain withdrawals
  xiangjiquanxian: 'Hãy cho phép dùng camera trước',
  withdrawNetworkTip:
    'Mạng dùng để chuyển coin. Phải trùng với mạng của ví hoặc sàn nhận, nếu không coin sẽ bị mất.',
  withdrawNetworkSelect: 'Chọn mạng mà bên nhận sử dụng.',
  withdrawMemo:
    'Một số mạng cần MEMO ngoài địa chỉ để xác định người nhận. Nếu bên nhận có hiển thị, hãy nhập chính xác, nếu không coin sẽ bị mất.',
  withdrawInputMemo: 'Nhập MEMO nếu có',
  withdrawAmount: 'Số lượng rút',
  withdrawMin: 'Tối thiểu',
  withdrawMax: 'Tối đa',
  allWithdraw: 'Tất cả',
  drawableCurrencyCount: 'Có thể rút',
  withdrawNetworkFee: 'Phí mạng',
  withdrawArrAmount: 'Thực nhận',
  suspendWithdraw: 'Mạng này đang tạm ngừng rút',

  // Errors. An amount may follow.
  actualCurrencyZero: 'Phí mạng lớn hơn số lượng rút',
  danrizuida: 'Mức rút tối đa là',
  danbizuixiao: 'Mức rút tối thiểu là',
  dayMaxWithdraw: 'Chưa xác minh danh tính, mỗi lần bạn chỉ rút được tối đa',

  // Unknown addresses
  withdrawRiskWarnTitle: 'Bạn có biết địa chỉ này không?',
  withdrawRiskWarnContent:
    'Địa chỉ này không có trong sổ địa chỉ của bạn. Lệnh rút đã gửi thì không thể thu hồi.',
  withdrawRiskWarnFraudPrevention: 'Cảnh giác lừa đảo',
  withdrawRiskWarnFraudPreventionContent:
    'Nhân viên của chúng tôi không bao giờ yêu cầu bạn gửi coin. Ai hứa lãi cao hoặc giục bạn chuyển ngay rất có thể là lừa đảo.',
  withdrawRiskWarnIAgreeAddress: 'Tôi biết địa chỉ này',

  // Confirmation and result
  withdrawConfirm: 'Xác nhận rút',
  withdrawReconfirmTips: 'Hãy kiểm tra lại địa chỉ và mạng. Lệnh rút đã gửi thì không thể thu hồi.',
  requestSubmitted: 'Yêu cầu đã được gửi',
  checkWithdrawalDetail: 'Theo dõi lệnh rút',
  returnToAccountOverview: 'Về trang Tài sản',
}
