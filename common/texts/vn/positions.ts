/*
 * Covers the life of a contract position in Vietnamese: its values, closing, take-profit and
 * stop-loss, reversing, margin changes and liquidation, along with the lists of orders and
 * positions. Longer texts explain to the user how a liquidation comes about, and they depend on
 * the margin mode. autoPlInfo describes crossed margin, where positions share the wallet and so
 * move each other's liquidation price; autoPlInfoFixed describes isolated margin, where the
 * position loses its own margin. Swapping them would misstate what the user can lose.
 */
import type * as en from '../en/positions'

/**
 * Units are partly written into the texts. plInfo has "{cmRatio}%", so 0.5 gives "0.5%", and
 * "{level}x" turns 20 into "20x"; a value that brings its own sign would show it twice. {rate} in
 * limitMarkInfo has no percent sign, so the value must include it. The limitTP texts state only a
 * direction and a reference price: a long entered at 100 takes profit above 100, a short below.
 * noPositions says there are none at all, noOthers that there is nothing for this pair.
 */
export const positions: typeof en.positions = {
  // A position
  duo: 'Long',
  kong: 'Short',
  shouyi: 'Lãi/lỗ',
  profitRate: 'Tỷ suất',
  cizang: 'Khối lượng',
  margin: 'Ký quỹ',
  baozhengjinlv: 'Tỷ lệ ký quỹ',
  kaicangjiage: 'Giá vào lệnh',
  liqPrice: 'Giá thanh lý',
  pingcang: 'Đóng',
  closeAll: 'Đóng ngay',
  backhand: 'Đảo chiều',
  one_closeSuc: 'Đã đóng vị thế',
  positionGone: 'Vị thế này không còn nữa. Nó đã được đóng hoặc bị thanh lý.',

  // Explanations of its values
  plInfo:
    'Phần ký quỹ còn lại sau lãi và lỗ. Vị thế bị thanh lý khi phần còn lại giảm xuống {cmRatio}% giá trị vị thế. Đòn bẩy càng cao, điều đó xảy ra càng sớm.',
  autoPlInfo:
    'Khi giá đánh dấu của {symbol} chạm giá thanh lý, vị thế sẽ bị thanh lý. Các vị thế ký quỹ chéo dùng chung số dư ví hợp đồng nên giá này thay đổi theo tất cả vị thế đó.',
  autoPlInfoFixed:
    'Khi giá đánh dấu của {symbol} chạm giá thanh lý, vị thế sẽ bị thanh lý và mất ký quỹ của nó. Thêm ký quỹ sẽ đẩy giá này ra xa hơn.',
  adl: 'Tự động giảm đòn bẩy',
  adlTip:
    'Khi thị trường biến động cực mạnh, quỹ bảo hiểm có thể không bù đủ lỗ của các vị thế bị thanh lý. Khi đó, vị thế có lãi và đòn bẩy cao sẽ bị giảm trước. Càng nhiều vạch sáng thì đến lượt càng sớm.',

  // Closed positions
  parClose: 'Đóng một phần',
  allClose: 'Đã đóng',
  focusClose: 'Bị thanh lý',
  closePrice: 'Giá đóng',
  focusPrice: 'Giá thanh lý',
  closedSize: 'Đã đóng',
  kaicangshijian: 'Mở lúc',
  pingcangshijian: 'Đóng lúc',

  // Closing
  pingcangshuliang: 'KL đóng',
  yujishouyi: 'Lãi/lỗ dự kiến',
  shrmairjiage: 'Hãy nhập giá',
  qingshurupingcangshuliang: 'Hãy nhập khối lượng muốn đóng',

  // Take-profit and stop-loss
  postionNumber: 'Khối lượng vị thế',
  limitTPMax: 'Phải cao hơn giá vào lệnh',
  limitTPMaxMark: 'Phải cao hơn giá đánh dấu',
  limitTPMin: 'Phải thấp hơn giá vào lệnh',
  limitTPMinMark: 'Phải thấp hơn giá đánh dấu',
  limitMarkInfo:
    'Khi giá đánh dấu chạm {price}, vị thế được đóng theo giá thị trường. Kết quả dự kiến: {result} ({rate}).',
  limitAllError: 'Hãy nhập chốt lời hoặc cắt lỗ',
  weituochenggong: 'Đã đặt lệnh',

  // Reversing
  backhandInfo:
    'Vị thế hiện tại được đóng và một vị thế cùng khối lượng được mở theo chiều ngược lại, đều theo giá thị trường.',
  backhandSmaller: 'Vị thế hiện tại được đóng theo giá thị trường. Chiều ngược lại chỉ mở được {size}.',
  kaicangchenggong: 'Đã đảo chiều vị thế',

  // Margin
  modifyMargin: 'Điều chỉnh ký quỹ',
  addMargin: 'Thêm',
  reduceMargin: 'Rút',
  maxAddMargin: 'Có thể thêm tối đa',
  maxReduceMargin: 'Có thể rút tối đa',
  marginAfter: 'Ký quỹ sau đó',
  forcePriceAfter: 'Giá thanh lý sau đó',
  qtxshul: 'Hãy nhập số tiền',
  shezhichenggong: 'Đã điều chỉnh ký quỹ',

  // Orders and positions below the form
  weituo: 'Lệnh',
  positionC: 'Vị thế',
  currentInstrument: 'Chỉ cặp này',
  batchCancel: 'Hủy tất cả',
  cancelsOthers: 'Tất cả {count} lệnh sẽ bị hủy, kể cả lệnh của các cặp khác.',
  oneKeyClose: 'Đóng tất cả',
  noPositions: 'Không có vị thế nào',
  noOrders: 'Không có lệnh chờ nào',
  noOthers: 'Không có gì ở cặp này',

  // An order
  chengjiaoshuliang: 'Đã khớp',
  xianjia: 'Giới hạn',
  shijiaOrder: 'Thị trường',
  cancel: 'Hủy',
  ordersCancelled: 'Đã hủy tất cả lệnh',

  // Orders page
  orders: 'Lệnh chờ',
  history: 'Lịch sử lệnh',
  currentPosition: 'Vị thế',
  historyPosition: 'Vị thế đã đóng',
  orderSort: 'Sắp xếp theo',
  byCommissionTime: 'Thời gian đặt',
  byTransactionTime: 'Thời gian khớp',
  hideRevoked: 'Ẩn lệnh đã hủy',

  // Liquidation
  liquidation: 'Chi tiết thanh lý',
  focusPingDetail: 'Thời gian',
  focusPingDetailDesc:
    'Giá đánh dấu của {symbol} đã chạm {focusPrice}, giá thanh lý của vị thế {direction} đòn bẩy {level}x của bạn. Ký quỹ không còn đủ bù lỗ nên vị thế được tiếp quản ở giá phá sản {break}.',
  focusPingDetailBottom: 'Giảm đòn bẩy, thêm ký quỹ và đặt cắt lỗ giúp giảm nguy cơ bị thanh lý.',
}
