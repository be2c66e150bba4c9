/**
 * Words the order form: its modes, order types, fields, amounts, errors and the confirmation.
 * Placeholders leave the units to the text, so priceWithin takes a bare number and 5 gives "Price,
 * within 5%". minOrderNumberTip ends in a space because the amount is put directly behind it,
 * while minOrderNumber is a label without one. tcDesc promises that a trigger order reacts to the
 * last price, whereas the take-profit and stop-loss texts of positions speak of the mark price;
 * the two explanations must not be merged. closeTip explains why less may be closable than the
 * position holds: open orders keep part of it.
 */
export const trading = {
  // Modes of the form
  openMode: 'Open',
  closeMode: 'Close',
  trialMode: 'Trial',

  // Order types
  shijiajiaoy: 'Market',
  triggerOrder: 'Trigger',
  limitDesc:
    'A limit order is filled at your price or a better one. It waits in the order book until the market gets there.',
  marketDesc: 'A market order is filled at once at the best prices in the order book.',
  tcDesc:
    'A trigger order sleeps until the last price reaches your trigger price. Then it is placed at your order price.',

  // Fields
  bbo: 'BBO',
  bboInfo: 'Best price',
  triggerPrice: 'Trigger price',
  priceWithin: 'Price, within {percent}%',
  amountStep: 'Steps of {step}',
  shareOfPossible: 'Share of what is possible',
  tpsl: 'TP/SL',
  takeProfit: 'Take profit',
  stopLoss: 'Stop loss',

  // Amounts
  available: 'Available',
  mostPossible: 'Max',
  opensAtMost: 'Up to {amount}',
  closable: 'Closable',
  orderMargin: 'Margin',
  closeTip:
    'Buying closes a short position, selling closes a long one. Contracts that open orders hold can be closed once those orders are cancelled.',
  checkoutTime: 'Countdown',

  // Buttons
  closeShort: 'Close short',
  closeLong: 'Close long',
  showChart: 'Chart',
  pairPage: 'Market details',

  // Errors
  minOrderNumber: 'Min. order',
  minOrderNumberTip: 'The smallest order is ',
  bunengdayukepingcansl: "You can't close that much. Open orders may be holding some of it.",
  selectCouponOrder: 'Choose a trial coupon first',
  openTradeTime: "Trading in this pair hasn't opened yet. Orders can be placed once the countdown ends.",

  // Insufficient balance
  rechargeChainTip: 'From another wallet or exchange',
  coinSell: 'C2C trading',
  buyCoinSupport: 'From other members, in your currency',

  // Confirmation
  checkOrder: 'Check your order',
  xiadanjine: 'Total',
}
