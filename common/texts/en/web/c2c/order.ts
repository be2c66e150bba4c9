/**
 * Words an order between members from payment to release, cancellation or result, for both sides.
 * Several texts are halves around a running time: waitSellTime, 04:59 and waitSellTime2 give "The
 * seller has 04:59 to release your BTC", so edit the halves together. {pay} takes a payment type,
 * and an unknown one gives "Pay the seller: as shown below". When time runs out, coinSellEnd
 * speaks to the buyer and coinEnd to the seller. The label in entrustOrder is nested because
 * c2c.ts spreads this table after market, where a flat order key would replace "Orders".
 */
export const order = {
  // Sides
  buyer: 'Buyer',
  seller: 'Seller',
  entrustOrder: {
    order: 'Order on your ad',
  },
  yourSellntrust: 'Your sell ad',
  yourBuyEntrust: 'Your buy ad',

  // Current step. The sentences contain the remaining time.
  plsUserPay: 'Pay the seller: {pay}',
  // Replaces an unknown payment type
  otherWay: 'as shown below',
  payTimecount: 'Time left to pay:',
  waitBuy: 'Waiting for the buyer to pay',
  waitBuyTip: 'left for the buyer to pay',
  waitSell: 'Waiting for the seller to release',
  waitSellTime: 'The seller has',
  waitSellTime2: 'to release your {coin}',
  coinSellEnd: 'The seller is late. If your money has left your account, you can appeal.',
  sellWasSend: 'The buyer has paid',
  sellWasSendTip: 'to check your account and release the coins',
  coinEnd: 'The buyer is still waiting. Check your account, then release the coins or appeal.',

  // Actions
  sellFinish: 'I have paid',
  reciveAndPay: 'Release coins',
  releaseLater: 'You can release the coins once the buyer has paid.',
  checkEntrustOrder: 'View ad',
  toProperty: 'View assets',
  chat: 'Chat',
  keep: 'Keep it',

  // How to pay
  payProcess: 'How to pay',
  orderInfo: 'Order',
  payStep1: 'Pay outside this app: {pay}',
  exchangeForSell: 'Transfer exactly',
  sellPaymentTip: 'Pay from an account in your own name. Money from anybody else may be sent back.',
  exchangePhoto: 'Add a picture of the payment',
  stillUploading: "A file hasn't arrived yet. Wait a moment, or send it again or remove it.",

  // Confirming that the money was sent
  ifConfirm: 'Have you sent the money?',
  ifIConfirm: 'I have paid this sum ({pay})',
  confirmPay: 'Tell the seller',
  declared: 'The seller knows that you have paid',

  // Confirming that the money has arrived
  wasRecive: 'Has this money arrived?',
  reviceTip: "Look into your account itself, not at a picture or a message. Released coins don't come back.",
  released: 'The coins are with the buyer',

  // Details
  total: 'Total',
  payMethod: 'Payment method',
  sellReciveAccount: "Seller's account",
  accountName: 'Your account',
  entrustNo: 'Ad number',
  entrustType: 'Your ad',
  entrustPay: 'Proof of payment',

  // Result
  c2cUserCancel: 'The buyer has cancelled this order.',
  c2cAutoCancel: 'Nobody paid in time, so this order was cancelled.',
  paidTooLate: {
    question: 'Have you already paid?',
    advice:
      'Don’t pay again, and keep your receipt. Send it to our support with the order number: they settle it with the seller.',
    write: 'Write to support',
  },
  giveBuyer: 'The coins went to the buyer',
  reciveSeller: 'The coins went back to the seller',

  // Cancelling
  selectCancel: 'Why do you want to cancel?',
  cancelReason: {
    noNeed: "I don't need the coins any more",
    cantPay: "I can't use the seller's payment method",
    refused: "The seller's account doesn't take my payment",
    wantsMore: 'The seller wants more than we agreed',
    other: 'Another reason',
  },
  ownReason: 'What is it?',
  noReason: 'Please write down your reason',
  cancelOrder:
    'Never cancel after you have paid: the coins go back to the seller, who has your money already.',
  confirmCancel: "You haven't paid yet and want to cancel this order?",
}
