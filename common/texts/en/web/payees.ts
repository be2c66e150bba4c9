/** Payment methods. */
export const payees = {
  compellation: 'Name',
  kaihuyinhanh: 'Bank',
  erweima: 'QR code',
}
