export const c2c = {
  number: 'Amount',
}
