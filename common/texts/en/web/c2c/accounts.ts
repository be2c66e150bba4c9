/** The user's payment methods. */
export const accounts = {
  noPayment: 'No payment methods yet',
  noPaymentTip: 'This is where buyers pay you when you sell coins.',
  pTip1: 'Only use accounts in your own name.',
  pTip2: 'The other side of an order sees the account that you choose for it.',
  pTip3: 'Changes apply to new orders only.',
  deskPays: 'Sales at the OTC desk are paid to this card.',
  confirmDelPayment: 'Delete this payment method? Running orders keep it.',
  editAccount: 'Edit payment method',
  accountKind: 'How can others pay you?',
  noNumber: 'Enter the card number',
  noBank: 'Enter the bank name',
  bankBranch: 'Branch',
  optional: 'Optional',
  noPicture: 'Add the QR code that others pay to',
  pictureHint: 'Save it from your payment app, without a fixed sum.',
  save: 'Save',
}
