import type * as en from '../en/share'

export const share: typeof en.share = {
  name: 'Chia sẻ',

  // Before the picture is made
  profitType: 'Ảnh hiển thị nội dung gì?',
  onlyProfit: 'Chỉ tỷ suất',
  profitAndRate: 'Tỷ suất và lãi/lỗ',

  // What becomes of it

  // On the picture
  fenxiang: 'Chia sẻ lúc',
  shouyi: 'Tỷ suất',
  yipingcang: 'đã đóng',
  weipingcang: 'đang mở',
  profit: 'Lãi/lỗ',
  kaicangjia: 'Giá vào lệnh',
  pingcangjiage: 'Giá đóng',
  inviteCode: 'Mã mời',
  saoma: 'Quét mã để tham gia cùng tôi',
  trade: 'Giao dịch mọi lúc, mọi nơi',
  download: 'Tải',
}
