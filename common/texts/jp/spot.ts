import type * as en from '../en/spot'

export const spot: typeof en.spot = {
  // The order form
  jine: '金額',
  guzhi: '評価額',
  tradlogin: 'ログイン',
  canBuy: '買付可能',
  canSell: '売却可能',
  minOrderPrice: '最小金額',

  // Errors. An amount follows.
  minc2cOrderNum: '最小注文数量：',
  maxc2cOrderNum: '最大注文数量：',
  xiadanjiaoyiexiaoyuzuixiao: '最小注文金額：',
  orderSuccess: '注文を受け付けました',

  // Coins below the form
  currenSpotAssets: 'この銘柄の資産',
  otherSpotAssets: 'その他の資産',
  Capital: '合計',
}
