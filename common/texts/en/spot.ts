export const spot = {
  // The order form
  jine: 'Total',
  guzhi: 'Value',
  tradlogin: 'Log in',
  canBuy: 'Max buy',
  canSell: 'Max sell',
  minOrderPrice: 'Min. total',

  // What stands in the way of an order, with an amount behind it
  minc2cOrderNum: 'The smallest order is',
  maxc2cOrderNum: 'The largest order is',
  xiadanjiaoyiexiaoyuzuixiao: 'The smallest order is',
  orderSuccess: 'Order placed',

  // Coins below the form
  currenSpotAssets: 'Coins of this pair',
  otherSpotAssets: 'Other coins',
  Capital: 'Total',
}
