/*
 * Words the shared picture of a trading result, and its choices, in Vietnamese.
 */
import type * as en from '../en/share'

/**
 * shouyi is the rate of return here but profit or loss in the positions module, so don't copy
 * between them.
 */
export const share: typeof en.share = {
  name: 'Chia sẻ',

  // Choices for the picture
  profitType: 'Ảnh hiển thị nội dung gì?',
  onlyProfit: 'Chỉ tỷ suất',
  profitAndRate: 'Tỷ suất và lãi/lỗ',

  // Status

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
