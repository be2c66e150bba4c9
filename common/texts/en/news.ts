/**
 * Words the notices and buttons for orders between members, seen from the buyer's and the seller's
 * side. Some texts stand under two names, such as noticationSell and noticationSellMechant, so a
 * new wording has to be entered in both. paidDuringPause expects ${hours} and ${minutes}, literal
 * in plain quotes; 125 minutes become "2 h 5 min". The withdrawal pause among the code texts calls
 * its value ${hour} instead, so the two can't share one set of values unchanged.
 */
export const news = {
  // Orders with other members
  noticationreply: 'Reply',
  noticationSellChat: 'The seller sent you a message',
  noticationBuyChat: 'The buyer sent you a message',
  toSellCoin: 'Release',
  noticationSell: 'The buyer has paid. Check, then release the coins.',
  noticationSellMechant: 'The buyer has paid. Check, then release the coins.',
  paidDuringPause: 'The buyer has paid. You can release the coins in ${hours} h ${minutes} min.',
  noticationMechantSellEntrust: 'My sell ad',
  noticationPay: 'Pay',
  noticationBuy: 'The seller is waiting for your payment',
  noticationBuyMechant: 'A seller is waiting for your payment',
  noticaitonMechantBuyEntrust: 'My buy ad',
  wenxintishi: 'Reminder',
  toConfirmPay: 'The buyer has paid. Check that the money has arrived, then release the coins.',
}
