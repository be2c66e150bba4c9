export const spot = {
  // The order form
  jine: 'Total',
  guzhi: 'Value',
  tradlogin: 'Log in',
  canBuy: 'Max buy',
  canSell: 'Max sell',
  minOrderPrice: 'Min. total',

  // Errors. An amount follows.
  minc2cOrderNum: 'The smallest order is',
  maxc2cOrderNum: 'The largest order is',
  xiadanjiaoyiexiaoyuzuixiao: 'The smallest order is',
  orderSuccess: 'Order placed',

  // Coins below the form
  currenSpotAssets: 'Coins of this pair',
  otherSpotAssets: 'Other coins',
  Capital: 'Total',
}
