/**
 * Labels the settings: greenUp and redUp are the opposite choices under KlineSetup, cont and coin
 * those under unitType.
 */
export const settings = {
  setup: 'Settings',
  KlineSetup: 'Candle colors',
  greenUp: 'Green up, red down',
  redUp: 'Red up, green down',
  swapSetup: 'Futures',
  unitType: 'Unit of quantities',
  cont: 'Cont',
  coin: 'Coin',
  yuyin: 'Language',
  currencyPrice: 'Currency',
}
