/*
 * Labels the terms of a contract and the listing of new coins in Vietnamese.
 */
import type * as en from '../../en/web/listings'

/**
 * Some labels surround a value. The countdown comes after newCoinDowntime ("Bắt đầu sau") but
 * before countdownTimeStart ("đến giờ mở giao dịch"), hence the lower case of the latter. The
 * leading space of dateCount separates it from its number, so 3 becomes "3 ngày".
 */
export const listings: typeof en.listings = {
  // Terms of a contract
  contractInfo: 'Thông tin hợp đồng',
  jiesuanhuobi: 'Thanh toán bằng',
  heyuemianzhi: 'Mỗi hợp đồng',
  heyuechengshu: 'Hệ số nhân',
  ggbeishu: 'Đòn bẩy',
  zijinfeilvjeisuanshijian: 'Thanh toán funding',
  everyday: 'Hằng ngày lúc',
  biaodezhishu: 'Chỉ số',
  postionNumber: 'Khối lượng mở',
  hoursTurnover: 'Giá trị giao dịch 24h',
  riskReserve: 'Quỹ bảo hiểm',
  levelPositon: 'Bậc vị thế',
  levelName: 'Bậc',
  levelMax: 'Khối lượng (hợp đồng)',
  maintenanceMarginRate: 'Ký quỹ duy trì',
  levelItem: 'Đòn bẩy tối đa',

  // New coins
  newCoinArea: 'Niêm yết mới',
  newCoinAnnounce: 'Sắp niêm yết',
  newCoinStart: 'Mở giao dịch',
  newCoinTip: 'Đã mở giao dịch',
  newCoinDowntime: 'Bắt đầu sau',
  newCoinEvery: 'Mới niêm yết',
  newCoinUp: 'Coin',
  onlineTime: 'Niêm yết',
  countdownTimeStart: 'đến giờ mở giao dịch',
  today: 'Hôm nay',
  NewPrice: 'Giá',
  dateCount: ' ngày',
}
