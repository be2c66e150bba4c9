/** Accounts on which people are paid. */
export const payees = {
  compellation: 'Name',
  kaihuyinhanh: 'Bank',
  erweima: 'QR code',
}
