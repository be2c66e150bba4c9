/*
 * Checks that an unfinished purchase opens a dialog as soon as the screen opens, with the right
 * text.
 */
import { unfinishedTradeCodes } from '@common/backend/c2c'
import { expect, test, vi } from 'vitest'
import { setPageLanguage } from '../../session/dictionary'
import { openScreen } from '../../testing'
import { testMemberPage } from '../../verification/testing'
import { useUnfinishedOrder } from './useUnfinishedOrder'

// The first row keeps the exchange's message; the second has none, so the page's own text in the
// selected language must appear.
test.each([
  ['Hãy thanh toán đơn 77 trước.', 'Hãy thanh toán đơn 77 trước.'],
  ['', 'Bạn còn đơn chưa hoàn tất.'],
])('offers an unfinished order with the exchange’s text "%s" or its own', async (msg, text) => {
  testMemberPage({ checkAppeal: { code: unfinishedTradeCodes.purchase, msg, data: { orderNo: '77' } } })
  await setPageLanguage('vi_VN')
  openScreen(() => ({ check: useUnfinishedOrder(() => 'buyer') }))
  await vi.waitFor(() => expect(document.body.textContent).toContain(text))
})
