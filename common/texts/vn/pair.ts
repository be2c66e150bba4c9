/*
 * Supplies the Vietnamese texts of a pair's page: prices, the countdown to its opening, chart,
 * order book and coin details. The strings are labels for values that come from elsewhere, apart
 * from the longer explanation of the mark price.
 */
import type * as en from '../en/pair'

/**
 * The countdown units carry no spaces, so whoever joins them to numbers has to add them: "Mở giao
 * dịch sau 1 ngày 2 giờ". vol24hour is the quantity traded and turnover24h its value in money, so
 * the two must stay distinct. minIntervals and maxIntervals take the limit through {count}.
 */
export const pair: typeof en.pair = {
  // Tabs of a pair's page
  pairPrices: 'Giá',
  bihzhongjianjie: 'Giới thiệu',

  // Price
  high24h: 'Cao nhất 24h',
  low24hour: 'Thấp nhất 24h',
  vol24hour: 'KL 24h',
  turnover24h: 'Giá trị 24h',
  markPriceInfo:
    'Giá đánh dấu phản ánh giá trị hợp lý của hợp đồng. Lãi lỗ chưa chốt và mức thanh lý được tính theo giá này, nhờ đó vị thế không bị đóng khi giá gần nhất biến động mạnh trong chốc lát.',

  // Before trading opens
  openCountdown: 'Mở giao dịch sau',
  dateCount: 'ngày',
  hourCount: 'giờ',
  minCount: 'phút',
  secondCount: 'giây',
  openTime: 'Giờ mở giao dịch',

  // Chart
  gengduo: 'Thêm',
  zhibiao: 'Chỉ báo',
  selectInterval: 'Chọn khung giờ',
  editInterval: 'Sửa',
  minIntervals: 'Giữ ít nhất {count} khung giờ',
  maxIntervals: 'Chọn tối đa {count} khung giờ',
  mainStudy: 'Biểu đồ chính',
  subStudy: 'Biểu đồ phụ',

  // Order book, depth and trades
  orderBook: 'Sổ lệnh',
  depth: 'Độ sâu',
  zuixinjiaoyi: 'Khớp lệnh',
  price: 'Giá',
  number: 'Số lượng',
  fangxiang: 'Chiều',

  // Footer
  save: 'Yêu thích',
  sportTrade: 'Giao ngay',
  contractTrade: 'Hợp đồng',

  // Coin details
  MarketCap: 'Vốn hóa thị trường',
  zongliuliang: 'Cung lưu hành',
  allTimeHigh: 'Giá cao nhất lịch sử',
  allTimeLow: 'Giá thấp nhất lịch sử',
  icoDate: 'Ngày phát hành',
  icoPrice: 'Giá phát hành',
  MaxSupply: 'Cung tối đa',
  mcams: 'Vốn hóa pha loãng hoàn toàn',
  circulationRate: 'Tỷ lệ lưu hành',
  Distribution: 'Nguồn cung',
  about: 'Giới thiệu',
  LearnMore: 'Tìm hiểu thêm',
  guanwang: 'Trang web chính thức',
  baipishu: 'Sách trắng',
  blockExplorer: 'Trình khám phá khối',
}
