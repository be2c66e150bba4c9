/*
 * Checks what placeOrder sends for buyers and sellers, and what it tells the user after a refusal.
 * The /add endpoint refuses in both tables, so no order number arrives and placeOrder never
 * reaches its wait for the user's return.
 */
import { orderBlockedCode } from '@common/backend/c2c'
import type { Ad } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { expect, test, vi } from 'vitest'
import { testMemberPage } from '../../../verification/testing'
import { setPageLanguage } from '../../../session/dictionary'
import { openScreen } from '../../../testing'
import { usePlaceOrder } from './usePlaceOrder'

const card = { payType: 1, payTypeName: 'Bank card', payAccountNo: '6222', receiveId: 11 } as PaymentMethod
/**
 * Only type 1 is sent with its account number, so this method goes out under its name 'Alipay' and
 * not as '139'.
 */
const alipay = { payType: 3, payTypeName: 'Alipay', payAccountNo: '139', receiveId: 12 } as PaymentMethod
const order = { advertiseNo: 'A1', memberId: '8' }

test.each([
  ['sends an order to buy for ¥700', 'buyer', { amount: '700', amountType: 2, payType: 3 }, undefined, {}],
  [
    'sends an order to sell 100 USDT, paid to a card',
    'seller',
    { amount: '100', amountType: 1, payType: 1 },
    card,
    { payAccountNo: '6222', receiveId: '11' },
  ],
  [
    'sends an order to sell 100 USDT, paid to another account',
    'seller',
    { amount: '100', amountType: 1, payType: 3 },
    alipay,
    { payAccountNo: 'Alipay', receiveId: '12' },
  ],
] as const)('%s', async (_, side, draft, method, fields) => {
  const sent = testMemberPage({ '/add': { code: 1, msg: 'No' } })
  const { placeOrder } = openScreen(usePlaceOrder)
  // Not awaited, since placeOrder itself awaits explainError after a refusal; the test only needs
  // the request to have gone out.
  void placeOrder({ side, advertiseNo: 'A1', memberId: 8 } as Ad, draft, method)
  const path = side === 'buyer' ? '/otc/ctc-buy-order/add' : '/otc/ctc-sell-order/add'
  await vi.waitFor(async () => expect(await sent(path)).toHaveLength(1))
  // Form fields arrive as text, so an amountType of 2 in the draft is expected as '2'.
  const typed = Object.fromEntries(Object.entries(draft).map(([name, value]) => [name, String(value)]))
  expect(await sent(path)).toMatchObject([{ ...order, ...typed, ...fields }])
})

// Both msg and message are empty, so the text must come from the app in the page's language. Code
// 1 takes the explainError branch and orderBlockedCode the one with a choice of buttons.
test.each([
  [1, 'ko_KR', '다시 시도해 주세요'],
  [orderBlockedCode, 'en_US', 'Please try again'],
])('explains a refusal with code %i that has no text in %s', async (code, langCode, text) => {
  testMemberPage({ '/add': { code, msg: '', message: '' } })
  await setPageLanguage(langCode)
  const { placeOrder } = openScreen(usePlaceOrder)
  void placeOrder({ side: 'buyer', advertiseNo: 'A1' } as Ad, { amount: '700', amountType: 2, payType: 3 })
  await vi.waitFor(() => expect(document.body.textContent).toContain(text))
})
