import type * as en from '../en/spot'

export const spot: typeof en.spot = {
  // The order form
  jine: '金額',
  guzhi: '估值',
  tradlogin: '請登入',
  canBuy: '可買',
  canSell: '可賣',
  minOrderPrice: '最小下單額',

  // Errors. An amount follows.
  minc2cOrderNum: '最小下單數量為',
  maxc2cOrderNum: '最大下單數量為',
  xiadanjiaoyiexiaoyuzuixiao: '最小下單金額為',
  orderSuccess: '下單成功',

  // Coins below the form
  currenSpotAssets: '目前交易對資產',
  otherSpotAssets: '其他資產',
  Capital: '總額',
}
