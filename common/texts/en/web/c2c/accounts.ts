/** Accounts on which others pay the member. */
export const accounts = {
  noPayment: 'You have no accounts yet',
  noPaymentTip: 'Others pay you here when you sell coins.',
  pTip1: 'Only use accounts in your own name.',
  pTip2: 'The other side of an order sees the account that you choose for it.',
  pTip3: 'A change holds for new orders. Running ones keep what they began with.',
  deskPays: 'Sales at the OTC desk are paid to this card.',
  confirmDelPayment: 'Delete this account? Running orders keep it.',
  editAccount: 'Edit account',
  accountKind: 'How can others pay you?',
  noNumber: 'Enter the card number',
  noBank: 'Enter the name of the bank',
  bankBranch: 'Branch',
  optional: 'Optional',
  noPicture: 'Add the QR code that others pay to',
  pictureHint: 'Save it from your payment app, without a fixed sum.',
  save: 'Save',
}
