/** Payments by phone number. */
export const speedExchange = {
  toExchange: 'Pay by phone number',
  reciveMan: 'Receiver',
  plsInputRecive: "Enter the receiver's phone number",
  plsInputAmount: 'Enter an amount',
  amount: 'Amount',
  plsSelectMerchant: 'Choose a merchant',
  business: 'Merchant',
  addInfo: 'Add a note',
  info: 'Note',
  toTrade: 'Pay',
  title: 'Check your payment',
  paid: 'Paid',
  tip: "Check the receiver's number. A payment can't be taken back.",
}
