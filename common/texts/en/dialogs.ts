/**
 * Words the small dialogs around futures trading, from closing positions to leverage, margin mode
 * and coupons. Some entries are only pieces of a sentence: marketPing, marketPingFull,
 * marketPingPosition and q_q read "Close the whole position?" in this order, and levelMaxVolume1
 * and levelMaxVolume2 enclose an amount. They carry no spaces at their ends, and changing one
 * piece means checking the whole sentence. Placeholders come in two forms, {pairs} and ${count},
 * both literal text in plain quotes. currentChargeFeeExplain uses both for one value, so 8 should
 * give "every 8 hours" and 1 "every 1 hour". Here fixed means isolated margin, unlike the Earn
 * text of that name.
 */
export const dialogs = {
  // Small dialogs of the trading screens
  close: 'Close',
  notip: "Don't ask again",
  marketPing: 'Close',
  marketPingFull: 'the whole',
  marketPingPosition: 'position',
  q_q: '?',
  confrimCloseAll: 'Close all positions (${count})?',
  closesOthers: "This closes your positions in pairs that you don't see here, too: {pairs}.",
  allPingMarketTip: 'This happens at the market price, which may differ a little from the one shown.',
  currentChargeFee: 'Current funding rate:',
  currentChargeFeeExplain:
    'It is settled every ${time} {time|hour|hours} between longs and shorts. With a positive rate longs pay shorts, with a negative one shorts pay longs.',
  chargeExpense: 'Funding fee',
  positionValue: 'Position value',
  payFee: 'Funding rate',
  levelMaxVolume1: 'At this leverage you can place at most',
  levelMaxVolume2: 'more. Place that amount?',
  cont: 'Cont',

  // Leverage
  adjustLeverage: 'Adjust leverage',
  current: 'Current leverage',
  maxPosition: 'Can open',
  less: 'Less',
  more: 'More',

  // Margin mode
  marginMode: 'Margin mode',
  marginModeNote:
    'The mode applies to this contract only. It can be changed while there are no positions or open orders on it.',
  crossed: 'Cross',
  fixed: 'Isolated',
  crossedInfo:
    'All cross positions share the balance of your futures account. In a liquidation you may lose the whole balance.',
  fixedInfo: 'Each position has a margin of its own. In a liquidation you lose only that margin.',

  // Units
  tradeUnit: 'Unit of quantities',
  positionCount: 'Size in contracts',
  positionCoin: 'Size in coin',
  positionCoinUnit: 'Coin',
  positionUnit: 'Unit of positions',

  // Terms and guide
  contractTerms: 'Futures risk disclosure',
  agreeToTerms: 'I have read and agree',
  contractGuide: 'Futures in four steps',
  skip: 'Skip',
  nextStep: 'Next',
  startTrading: 'Start trading',
  guideFunds: 'Add funds',
  guideFundsInfo:
    'Transfer USDT from your spot account to your futures account. It serves as the margin of your positions.',
  guideLeverage: 'Choose leverage and margin mode',
  guideLeverageInfo:
    'Leverage multiplies gains and losses alike. Begin with a low one, and with isolated margin.',
  guideOrder: 'Place an order',
  guideOrderInfo:
    'Buy if you expect the price to rise, sell if you expect it to fall. A limit order waits for your price, a market order fills at once.',
  guidePosition: 'Watch your position',
  guidePositionInfo:
    'Keep an eye on the liquidation price, and set take-profit and stop-loss so that the position closes by itself.',

  // Coupons
  couponTitle: 'Use a coupon',
  myTrialCoupon: 'My trial coupons',
  trialExpried: 'Valid',
  noUse: "Don't use",
  useCoupon: 'Choose a coupon first',

  // Menu and settings
  zijinhuazhuan: 'Transfer',
  transrecord: 'Records',
  contractInfo: 'Contract details',
  importantTip: 'Notice',
}
