import type * as en from '../../en/web/transfers'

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
  selectNetworkRechargeCoinTips: 'Chọn đúng mạng mà bạn dùng để gửi. Tài sản gửi qua mạng khác sẽ bị mất.',
  suspendRecharge: 'Mạng này đang tạm ngừng nạp',
  doNotChargeMoney: 'Tạm ngừng',

  // Deposit: the address
  rechargeCoinNetwork: 'Mạng',
  withdrawNetworkExplainTitle: 'Mạng',
  rechargeNetwork:
    'Blockchain dùng để chuyển tài sản của bạn. Ví hoặc sàn gửi đi phải chọn cùng mạng với nơi này.',
  getRechargeAddress: 'Lấy địa chỉ nạp',
  getRechargeAddressFailed: 'Không lấy được địa chỉ. Vui lòng thử lại.',
  rechargeAddressTips: 'Chỉ gửi qua ${name}. Tài sản gửi qua mạng khác sẽ bị mất.',
  rechargeMEMO:
    'Mọi thành viên dùng chung một địa chỉ trên mạng này, MEMO cho biết khoản nạp là của bạn. Hãy nhập cả hai, nếu không tài sản sẽ bị mất.',
  memoNeeded: 'Hãy nhập cả MEMO. Thiếu MEMO tài sản sẽ bị mất.',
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

  // The address as a picture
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

  // From member to member
  internalTransfer: {
    title: 'Chuyển cho thành viên',
    explain: 'Chuyển cho thành viên',
    tip: 'Tài sản đến ví giao ngay của thành viên khác trong vài giây, không qua mạng blockchain. Không thể thu hồi sau khi chuyển.',
    transferWay: 'Người nhận',
    noReceiver: 'Nhập người nhận',
    uidTip: 'Mỗi thành viên xem được UID của mình ở trang tài khoản.',
    zuishao: 'Tối thiểu ',
    zuiduo: 'Tối đa ',
    feeTip:
      'Mỗi tháng bạn được chuyển miễn phí tài sản trị giá {max} USDT. Sau đó mỗi lần chuyển mất {fee} USDT.',
    feeTip2: 'Tháng này bạn đã chuyển {amount}.',
    remark: 'Ghi chú',
    remarkTip: 'Không bắt buộc',
    remarkTip2: 'Người nhận có thể đọc ghi chú này.',
    confirmOrder: 'Kiểm tra thông tin',
    spotAccount: 'Ví giao ngay',
    t2: 'Chỉ chuyển cho người bạn quen. Không thể thu hồi sau khi chuyển.',
    sent: 'Đã chuyển {amount} cho {receiver}',
  },
  canNotBeEmpty: 'Nhập số lượng',
  zhanghukeyongyue: 'Có thể chuyển tối đa ',
  transfer: 'Chuyển',
  keyong: 'Khả dụng',
  shouxufei: 'Phí',
  shijdz: 'Người nhận được',
  dao: 'Đến',
  jine: 'Số lượng',
  zhifufangshi: 'Từ',
  bezhux: 'Ghi chú',
}
