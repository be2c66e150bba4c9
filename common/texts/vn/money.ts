/*
 * Words the deposits, withdrawals, saved addresses and account history in Vietnamese. Most texts
 * sit at the top level, while recharge and withdraw are groups of their own. The web texts spread
 * this object one level deep, so those two groups arrive there whole, and a later key of the same
 * name would replace a group entirely instead of merging with it.
 */
import type * as en from '../en/money'

/**
 * A count of 12 turns confirmCount into "12 xác nhận". arrivalTImeInter begins with a space so
 * that a number can be put directly before it: "5" and " phút" give "5 phút". Keys with a hyphen,
 * such as 'network-fee', need quotes here and brackets where they are read. chulxinx says a
 * request is under review and beingProcessed that it is being carried out, so they are not
 * interchangeable. A withdrawal that was sent may not be visible to the recipient yet, which is
 * why the success tips speak of sending and not of arrival.
 */
export const money: typeof en.money = {
  // Filters and labels
  quanbu: 'Tất cả',
  bizhong: 'Coin',
  date: 'Ngày',
  state: 'Trạng thái',
  leixing: 'Loại',
  shuliang: 'Số lượng',
  time: 'Thời gian',
  Perp: 'Vĩnh cửu',

  // Deposits and withdrawals
  exchangeRecordRecharge: 'Lịch sử nạp',
  exchangeRecordWithdraw: 'Lịch sử rút',
  depositOnChain: 'Nạp on-chain',
  lianshangWithdraw: 'Rút on-chain',

  // Status
  didNotArrive: 'Đang xác nhận',
  hasArrived: 'Đã cộng tiền',
  reject: 'Bị từ chối',
  chulxinx: 'Đang xét duyệt',
  beingProcessed: 'Đang xử lý',
  success: 'Hoàn tất',
  yiquxiao: 'Đã hủy',

  // Details
  rechargeDetail: 'Chi tiết nạp',
  withdrawDetail: 'Chi tiết rút',
  rechargeSchedule: 'Tiến trình',
  withdrawSchedule: 'Tiến trình',
  rechargeApplication: 'Đã phát hiện lệnh nạp',
  transferIn: 'Cộng vào tài khoản',
  withdrawApplication: 'Đã gửi yêu cầu rút',
  transferOut: 'Đã gửi đi',
  reason: 'Lý do',
  wangluo: 'Mạng',
  rechargeCoinAddress: 'Địa chỉ nạp',
  bizhanghu: 'Địa chỉ rút',
  traditionHash: 'Mã giao dịch',
  daozhangshuliang: 'Thực nhận',
  exchangeDetailwithdrawSuccessTips: 'Coin đã được gửi đi. Thời điểm hiển thị tùy thuộc vào bên nhận.',
  exchangeDetailwithdrawSuccessTipsLinkText: 'Chưa nhận được? Hãy gửi mã giao dịch cho bên nhận để tra cứu.',
  viewOnBrowser: 'Xem trên trình khám phá khối',
  recharge: {
    // Networks
    confirmCount: '{count} xác nhận',
    minRecharge: 'Tối thiểu {min}',
    arrivalTime: 'Khoảng {time}',

    // Pending deposits
    arrivalTimeCount: 'Dự kiến đến trong',
    arrivalTImeInter: ' phút',
  },
  withdraw: {
    // Saved addresses
    selectAddress: 'Địa chỉ đã lưu',
    addAddress: 'Thêm địa chỉ',
    editAddress: 'Sửa địa chỉ',
    confirmAddress: 'Xóa địa chỉ này?',
    errorAddress: 'Đây không phải địa chỉ của mạng đã chọn',
    walletRemark: 'Ghi chú',
    closed: 'Tạm ngừng',

    // Cancelling a withdrawal
    cancel: 'Hủy lệnh rút',
    confirmCancel: 'Hủy lệnh rút này?',
    'confirm-cancel-msg': 'Coin sẽ trở lại ví giao ngay của bạn ngay lập tức.',
    considering: 'Giữ lại',
    'network-fee': 'Phí mạng',
    cancelled: 'Đã hủy lệnh rút',
  },

  // Bills
  zhangdan: 'Lịch sử',
  showBills: 'Xem lịch sử',
  allBills: 'Lịch sử',
  spotBills: 'Lịch sử giao ngay',
  contractBills: 'Lịch sử hợp đồng',
  defiBills: 'Lịch sử DeFi',
  shouxf: 'Phí',
  gasFee: 'Phí gas',
  yingkui: 'Lãi/lỗ',
  couponFee: 'Phiếu giảm',
  trailAmount: 'Vốn trải nghiệm',
  trailNo: 'không phải bù',
  bouns: 'Tiền thưởng',
  futuesBonusDeduction: 'Trừ từ tiền thưởng',

  // Recipient of a withdrawal
  withdrawNetwork: 'Mạng',
  selectNetwork: 'Chọn mạng',
  qianbdizhi: 'Địa chỉ',
  pleaseEnterAddress: 'Nhập địa chỉ',
  scanCode: 'Quét mã QR',
}
