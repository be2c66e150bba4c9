import type * as en from '../en/spot'

export const spot: typeof en.spot = {
  // The order form
  jine: 'Tổng tiền',
  guzhi: 'Giá trị',
  tradlogin: 'Đăng nhập',
  canBuy: 'Mua tối đa',
  canSell: 'Bán tối đa',
  minOrderPrice: 'Tổng tối thiểu',

  // Errors. An amount follows.
  minc2cOrderNum: 'Lệnh tối thiểu là',
  maxc2cOrderNum: 'Lệnh tối đa là',
  xiadanjiaoyiexiaoyuzuixiao: 'Lệnh tối thiểu là',
  orderSuccess: 'Đã đặt lệnh',

  // Coins below the form
  currenSpotAssets: 'Tài sản của cặp này',
  otherSpotAssets: 'Tài sản khác',
  Capital: 'Tổng',
}
