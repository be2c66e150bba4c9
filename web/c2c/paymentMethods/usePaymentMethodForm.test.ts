import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../testing'
import { usePaymentMethodForm } from './usePaymentMethodForm'

test('the picture of one way to be paid is never saved as that of another', () => {
  testPage()
  const { draft, chooseWay } = openScreen(() => usePaymentMethodForm('', 2))
  draft.picture = ['https://store.test/of-the-first.png']
  chooseWay(3)
  expect(draft.picture).toEqual([])
  chooseWay(2)
  expect(draft.picture).toEqual(['https://store.test/of-the-first.png'])
})
