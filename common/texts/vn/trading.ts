/**
 * Provides the Vietnamese texts of the contract order form, from modes and order types to errors
 * and confirmation. No type is declared, so the shape is inferred from the texts themselves.
 * minOrderNumberTip ends in a space so that an amount can follow directly, and trimming it would
 * join the two. priceWithin already has the percent sign: 5 gives "lệch tối đa 5%". A trigger
 * order has two prices, the one that sets it off and the one it is placed at. In closeTip, buying
 * closes a short and selling closes a long.
 */
export const trading = {
  // Modes of the form
  openMode: 'Mở',
  closeMode: 'Đóng',
  trialMode: 'Trải nghiệm',

  // Order types
  shijiajiaoy: 'Thị trường',
  triggerOrder: 'Kích hoạt',
  limitDesc:
    'Lệnh giới hạn khớp ở giá bạn đặt hoặc tốt hơn. Lệnh chờ trong sổ lệnh cho đến khi thị trường đạt giá đó.',
  marketDesc: 'Lệnh thị trường khớp ngay ở mức giá tốt nhất trong sổ lệnh.',
  tcDesc: 'Lệnh kích hoạt chỉ được đặt ở giá lệnh của bạn khi giá gần nhất chạm giá kích hoạt.',

  // Fields
  bbo: 'BBO',
  bboInfo: 'Giá tốt nhất',
  triggerPrice: 'Giá kích hoạt',
  priceWithin: 'Giá, lệch tối đa {percent}%',
  amountStep: 'Bội số của {step}',
  shareOfPossible: 'Tỷ lệ trên mức tối đa',
  tpsl: 'TP/SL',
  takeProfit: 'Giá chốt lời',
  stopLoss: 'Giá cắt lỗ',

  // Amounts
  available: 'Khả dụng',
  mostPossible: 'Tối đa',
  opensAtMost: 'Tối đa {amount}',
  closable: 'Có thể đóng',
  orderMargin: 'Ký quỹ',
  closeTip:
    'Mua để đóng vị thế Short, bán để đóng vị thế Long. Phần đang bị lệnh chờ giữ chỉ đóng được sau khi hủy lệnh.',
  checkoutTime: 'Còn lại',

  // Buttons
  closeShort: 'Đóng Short',
  closeLong: 'Đóng Long',
  showChart: 'Biểu đồ',
  pairPage: 'Chi tiết thị trường',

  // Errors
  minOrderNumber: 'Lệnh tối thiểu',
  minOrderNumberTip: 'Lệnh tối thiểu là ',
  bunengdayukepingcansl: 'Vượt quá khối lượng có thể đóng. Một phần có thể đang bị lệnh chờ giữ',
  selectCouponOrder: 'Hãy chọn phiếu trải nghiệm trước',
  openTradeTime: 'Cặp này chưa mở giao dịch. Bạn có thể đặt lệnh khi hết thời gian đếm ngược.',

  // Insufficient balance
  rechargeChainTip: 'Từ ví hoặc sàn khác',
  coinSell: 'Giao dịch C2C',
  buyCoinSupport: 'Từ thành viên khác, bằng tiền của bạn',

  // Confirmation
  checkOrder: 'Kiểm tra lệnh',
  xiadanjine: 'Tổng tiền',
}
