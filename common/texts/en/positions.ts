/**
 * Words everything about positions and their orders: values, closing, take-profit and stop-loss,
 * reversing, margin and liquidation. In the limitTP names, Max says "above" and Min "below", and
 * the ending Mark swaps the entry price for the mark price. Units are partly in the text:
 * {cmRatio} is followed by a percent sign and {level} by an x, so they take bare numbers, 20
 * giving "20x", whereas {rate} has to bring its own sign. Cross and isolated margin need different
 * explanations, autoPlInfo and autoPlInfoFixed, since only the latter may say that the loss ends
 * with the position's own margin.
 */
export const positions = {
  // A position
  duo: 'Long',
  kong: 'Short',
  shouyi: 'PnL',
  profitRate: 'ROI',
  cizang: 'Size',
  margin: 'Margin',
  baozhengjinlv: 'Margin ratio',
  kaicangjiage: 'Entry price',
  liqPrice: 'Liq. price',
  pingcang: 'Close',
  closeAll: 'Close now',
  backhand: 'Reverse',
  one_closeSuc: 'Closed at market',
  positionGone: 'This position no longer exists. It was closed or liquidated meanwhile.',

  // Explanations of its values
  plInfo:
    "The share of the margin that is left after gains and losses. The position is liquidated when what is left falls to {cmRatio}% of the position's value. The higher the leverage, the sooner that happens.",
  autoPlInfo:
    'When the mark price of {symbol} reaches the liquidation price, the position is liquidated. Cross positions share the balance of the account, so this price moves with all of them.',
  autoPlInfoFixed:
    'When the mark price of {symbol} reaches the liquidation price, the position is liquidated and its margin is lost. Adding margin moves this price away.',
  adl: 'Auto-deleveraging',
  adlTip:
    'In extreme markets the insurance fund may not cover the losses of liquidated positions. Profitable positions with high leverage are then reduced first. The more lights, the sooner yours is in line.',

  // Closed positions
  parClose: 'Partly closed',
  allClose: 'Closed',
  focusClose: 'Liquidated',
  closePrice: 'Close price',
  focusPrice: 'Liquidation price',
  closedSize: 'Closed size',
  kaicangshijian: 'Opened',
  pingcangshijian: 'Closed',

  // Closing
  pingcangshuliang: 'Close size',
  yujishouyi: 'Est. PnL',
  shrmairjiage: 'Enter a price',
  qingshurupingcangshuliang: 'Enter the size to close',

  // Take-profit and stop-loss
  postionNumber: 'Position size',
  limitTPMax: 'Must be above the entry price',
  limitTPMaxMark: 'Must be above the mark price',
  limitTPMin: 'Must be below the entry price',
  limitTPMinMark: 'Must be below the mark price',
  limitMarkInfo:
    'When the mark price reaches {price}, this closes at market. Estimated result: {result} ({rate}).',
  limitAllError: 'Enter a take-profit or a stop-loss',
  weituochenggong: 'Order placed',

  // Reversing
  backhandInfo:
    'The position is closed and one of the same size is opened on the other side, both at market.',
  backhandSmaller: 'This closes your position at market. Only {size} can be opened on the other side.',
  kaicangchenggong: 'Position reversed',

  // Margin
  modifyMargin: 'Adjust margin',
  addMargin: 'Add',
  reduceMargin: 'Remove',
  maxAddMargin: 'Most you can add',
  maxReduceMargin: 'Most you can remove',
  marginAfter: 'Margin afterwards',
  forcePriceAfter: 'Liq. price afterwards',
  qtxshul: 'Enter an amount',
  shezhichenggong: 'Margin adjusted',

  // Orders and positions below the form
  weituo: 'Orders',
  positionC: 'Positions',
  currentInstrument: 'This pair only',
  batchCancel: 'Cancel all',
  cancelsOthers: 'This cancels all of your orders, in other pairs too: {count} in total.',
  oneKeyClose: 'Close all',
  noPositions: 'No open positions',
  noOrders: 'No open orders',
  noOthers: 'Nothing in this pair',

  // An order
  chengjiaoshuliang: 'Filled',
  xianjia: 'Limit',
  shijiaOrder: 'Market',
  cancel: 'Cancel',
  ordersCancelled: 'Orders cancelled',

  // Orders page
  orders: 'Open orders',
  history: 'Order history',
  currentPosition: 'Positions',
  historyPosition: 'Closed positions',
  orderSort: 'Sort by',
  byCommissionTime: 'Time of order',
  byTransactionTime: 'Time of fill',
  hideRevoked: 'Hide cancelled orders',

  // Liquidation
  liquidation: 'Liquidation',
  focusPingDetail: 'Time',
  focusPingDetailDesc:
    'The mark price of {symbol} reached {focusPrice}, the liquidation price of your {direction} position with {level}x leverage. Its margin no longer covered the losses, so it was taken over at the bankruptcy price of {break}.',
  focusPingDetailBottom:
    'Lower leverage, added margin and a stop-loss make it less likely that a position is liquidated.',
}
