import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { usePaymentMethodForm } from './usePaymentMethodForm'

test('keeps a separate QR code for each payment type', () => {
  testPage()
  const { draft, choosePayType } = openScreen(() => usePaymentMethodForm('', 2))
  draft.picture = ['https://store.test/of-the-first.png']
  choosePayType(3)
  expect(draft.picture).toEqual([])
  choosePayType(2)
  expect(draft.picture).toEqual(['https://store.test/of-the-first.png'])
})
