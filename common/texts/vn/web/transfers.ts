/*
 * Covers deposits, the address book and transfers between members in Vietnamese. A deposit goes
 * from the coin through the network to the address, and at each stage the texts warn of what loses
 * coins: another network, no MEMO or a different token. A transfer between members doesn't use a
 * blockchain network, so its warnings concern the recipient and the fact that it can't be
 * recalled.
 */
import type * as en from '../../en/web/transfers'

/**
 * Two numbers of confirmations are explained separately: rechargeArr tells when a deposit can be
 * traded, rechargeUnlock when it can be withdrawn. In rechargeAddressTips the "${name}" is
 * ordinary text in plain quotes, to be replaced later. The values zuishao, zuiduo and
 * zhanghukeyongyue end in a space because an amount follows, so 10 gives "Tối thiểu 10". In
 * feeTip, {max} is the free monthly value and {fee} the price of each later transfer: 1000 and 1
 * mean that 1 USDT is due per transfer once 1000 USDT is used up.
 */
export const transfers: typeof en.transfers = {
  // Deposit: the coin
  chongbi: 'Nạp',
  depositCoin: 'Nạp {coin}',
  helpCenter: 'Trung tâm trợ giúp',
  plsInputKey: 'Tìm coin',
  searchHistory: 'Tìm kiếm gần đây',
  clearHistory: 'Xóa các tìm kiếm gần đây?',
  popularCoins: 'Phổ biến',
  rechargeSelectTetworkErrorTips: 'Hiện chưa thể nạp coin này',

  // Network
  selectNetworkRechargeCoinTips: 'Chọn đúng mạng mà bạn dùng để gửi. Coin gửi qua mạng khác sẽ bị mất.',
  suspendRecharge: 'Mạng này đang tạm ngừng nạp',
  doNotChargeMoney: 'Tạm ngừng',

  // Deposit: the address
  rechargeCoinNetwork: 'Mạng',
  withdrawNetworkExplainTitle: 'Mạng',
  rechargeNetwork: 'Mạng dùng để chuyển coin của bạn. Ví hoặc sàn gửi đi phải chọn cùng mạng với nơi này.',
  getRechargeAddress: 'Lấy địa chỉ nạp',
  getRechargeAddressFailed: 'Không lấy được địa chỉ. Vui lòng thử lại.',
  rechargeAddressTips: 'Chỉ gửi qua ${name}. Coin gửi qua mạng khác sẽ bị mất.',
  rechargeMEMO:
    'Mọi thành viên dùng chung một địa chỉ trên mạng này, MEMO cho biết khoản nạp là của bạn. Hãy nhập cả hai, nếu không coin sẽ bị mất.',
  memoNeeded: 'Hãy nhập cả MEMO. Thiếu MEMO coin sẽ bị mất.',
  memoCode: 'Mã QR của MEMO',
  rechargeInfo: 'Thông tin nạp',
  minimumRechargeCount: 'Nạp tối thiểu',
  rechargeToAccount: 'Vào tài khoản sau',
  networkConfirmationTimes: 'xác nhận',
  rechargeArrTitle: 'Vào tài khoản sau',
  rechargeArr: 'Khi mạng đã xác nhận đủ số lần này, bạn có thể giao dịch với khoản nạp.',
  withdrawUnlock: 'Có thể rút sau',
  rechargeUnlockTitle: 'Có thể rút sau',
  rechargeUnlock: 'Khi mạng đã xác nhận đủ số lần này, bạn có thể rút khoản nạp.',
  contractAddress: 'Hợp đồng token',
  rechargeEnd: 'đuôi',
  rechargeConfirmTip:
    'Hãy chắc chắn bạn gửi đúng token của hợp đồng này. Token khác dù trùng tên cũng không được ghi có.',

  // Sharing the address as a picture
  rechargeShare: 'Chia sẻ địa chỉ',
  rechargeImgTitle: 'Nạp',
  rechargeCoinConfirmTips: 'Kiểm tra coin và mạng trước khi gửi.',
  digitalCurrency: 'Coin',
  address: 'Địa chỉ',
  rechargeCoinConfirmAddressTips: 'So sánh địa chỉ trong ví của bạn với địa chỉ này trước khi xác nhận.',

  // Address book
  edit: 'Sửa',
  delete: 'Xóa',
  shancgg: 'Đã xóa',
  tianjiagg: 'Đã lưu',

  // Transfers between members
  internalTransfer: {
    title: 'Gửi cho thành viên',
    explain: 'Gửi cho thành viên',
    tip: 'Coin đến ví giao ngay của thành viên khác trong vài giây, không qua mạng blockchain. Đã gửi thì không thể thu hồi.',
    transferWay: 'Người nhận',
    noReceiver: 'Nhập người nhận',
    uidTip: 'Mỗi thành viên xem được UID của mình ở trang tài khoản.',
    zuishao: 'Tối thiểu ',
    zuiduo: 'Tối đa ',
    feeTip: 'Mỗi tháng bạn được gửi miễn phí coin trị giá {max} USDT. Sau đó mỗi lần gửi mất {fee} USDT.',
    feeTip2: 'Tháng này bạn đã gửi {amount}.',
    remark: 'Ghi chú',
    remarkTip: 'Không bắt buộc',
    remarkTip2: 'Người nhận có thể đọc ghi chú này.',
    confirmOrder: 'Kiểm tra thông tin',
    spotAccount: 'Ví giao ngay',
    t2: 'Chỉ gửi cho người bạn quen. Đã gửi thì không thể thu hồi.',
    sent: 'Đã gửi {amount} cho {receiver}',
  },
  canNotBeEmpty: 'Nhập số lượng',
  zhanghukeyongyue: 'Có thể gửi tối đa ',
  transfer: 'Gửi',
  keyong: 'Khả dụng',
  shouxufei: 'Phí',
  shijdz: 'Người nhận được',
  dao: 'Đến',
  jine: 'Số lượng',
  zhifufangshi: 'Từ',
  bezhux: 'Ghi chú',
}
