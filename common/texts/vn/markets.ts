/*
 * Carries the Vietnamese texts of the markets page: lists of pairs, rankings, new listings, search
 * and the favorites editor. Each ranking has a short label for its tab and a longer text that says
 * what it ranks by.
 */
import type * as en from '../en/markets'

/**
 * Labels are kept short, hence "GD" for trading in volumeTransaction. The column today means the
 * change over 24 hours, not since midnight. countdownTimeStart starts in lower case because it
 * continues a line, after the time that is left.
 */
export const markets: typeof en.markets = {
  // Tabs of the markets page
  zixuan: 'Yêu thích',
  rank: 'Xếp hạng',

  // Lists of pairs
  name: 'Tên',
  volumeTransaction: 'Giá trị GD',
  NewPrice: 'Giá',
  today: '24h %',
  pricesPaused: 'Mất kết nối. Giá tạm ngừng cập nhật.',

  // No favorites yet
  recommendCoin: 'Gợi ý cho bạn',
  querentj: 'Thêm vào yêu thích',
  qxzbizh: 'Vui lòng chọn ít nhất một cặp',

  // Rankings
  hotRank: 'Hot',
  hotInfo: 'Các cặp được quan tâm nhất hiện nay',
  gainersRank: 'Tăng',
  gainerInfo: 'Tăng giá mạnh nhất trong 24 giờ qua',
  losersRank: 'Giảm',
  loserInfo: 'Giảm giá mạnh nhất trong 24 giờ qua',
  newRank: 'Mới',
  newInfo: 'Vừa niêm yết và sắp niêm yết',
  trendingRank: 'Nổi bật',
  trendingInfo: 'Mức độ quan tâm tăng nhanh nhất',
  marketCap: 'Vốn hóa',
  marketCapInfo: 'Các coin có vốn hóa lớn nhất',
  turnoverRank: 'Giá trị',
  turnoverRankInfo: 'Giá trị giao dịch cao nhất trong 24 giờ qua',
  marketVolumn: 'Vốn hóa',

  // New listings
  yishangbizhong: 'Coin',
  onlineTime: 'Ngày niêm yết',
  countdownTimeStart: 'đến giờ mở giao dịch',

  // Searches
  qingshuruchaxunbizhong: 'Tìm coin',
  USDM: 'USDT-M',
  searchHistory: 'Tìm kiếm gần đây',
  searchHot: 'Phổ biến',
  searchMore: 'Xem thêm',
  yongxuheyue: 'Hợp đồng vĩnh cửu',

  // Favorites editor
  editChoice: 'Sửa yêu thích',
  baocun: 'Lưu',
  top: 'Lên đầu',
  drag: 'Kéo',
  selectAll: 'Chọn tất cả',
  shanchu: 'Xóa',
}
