import { expect, test } from 'vitest'
import { toRequest } from './draft'

const draft = {
  holder: ' Mia ',
  number: ' 6222 ',
  bank: 'ICBC',
  branch: 'East',
  picture: ['https://store/qr.png'],
}
const card = { payAccountNo: '6222', payBankName: 'ICBC', payBankBranchName: 'East' }

test.each([
  ['a card', 1, false, card],
  ['a card with a chosen holder name', 1, true, { ...card, realName: 'Mia' }],
  ['a payment method with a QR code', 3, false, { qrCodeUrl: 'https://store/qr.png' }],
] as const)('sends only the fields of %s', (_, payType, canChooseName, fields) => {
  expect(toRequest({ ...draft, payType }, canChooseName)).toEqual({ payType, ...fields })
})
