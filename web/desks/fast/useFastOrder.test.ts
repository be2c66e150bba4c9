/*
 * Checks which fields are sent when an order is placed, for buying and selling, for partners and
 * members, and for amounts in coins and in money. The price check and the quote are stubs, so only
 * the translation into a request is tested.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test, vi } from 'vitest'
import { testMemberPage } from '../../verification/testing'
import { openScreen } from '../../testing'
import { useFastOrder } from './useFastOrder'

const choice = { payType: 3, payTypeName: 'Alipay', payAccountNo: '139', receiveId: 8 } as const
const toPartner = { coinUnit: 'USDT', legalUnit: 'CNY' }
/**
 * The id of the payment method is missing here because its name differs: receivedId when buying,
 * receiveId when selling.
 */
const toMember = { coinUnit: 'USDT', payType: '3', payAccountNo: '139' }

// Partners accept whole amounts of money, and coins as typed; users accept either.
test.each([
  ['buys 100 USDT from a partner', 0, 1, '100', true, { ...toPartner, payAmount: '718' }],
  ['buys for ¥710 from a partner', 0, 2, '710', true, { ...toPartner, payAmount: '710' }],
  ['sells 100 USDT to a partner', 1, 1, '100', true, { ...toPartner, payAmount: '100' }],
  ['buys 100 USDT from a member', 0, 1, '100', false, { ...toMember, amount: '100', amountType: '1' }],
  ['buys for ¥710 from a member', 0, 2, '710', false, { ...toMember, amount: '710', receivedId: '8' }],
  ['sells 100 USDT to a member', 1, 1, '100', false, { ...toMember, amount: '100', receiveId: '8' }],
] as const)(
  'sends the right order when a user %s',
  async (_, direction, amountType, amount, isPartner, fields) => {
    // Every order is refused, which is enough, as only the request matters.
    const sent = testMemberPage({ '/otc/': { code: 1, msg: 'No' } })
    // For 100 coins the quote says 718, although 100 × 7.1 is 710. This proves that the sum comes
    // from the quote and isn't calculated again.
    const quote = { sum: createDecimal(amountType === 2 ? 710 : 718) }
    const { placeOrder } = openScreen(() =>
      useFastOrder({ direction, amountType, amount, coinUnit: 'USDT', currentRate: '7.1' }, {
        confirmPrice: async () => true,
        quote: { value: quote },
      } as Parameters<typeof useFastOrder>[1]),
    )
    // Not awaited: the test needs the request, not what happens after the answer.
    void placeOrder({ ...choice, isPartner })
    const [order] = await vi.waitUntil(async () => {
      const orders = await sent('/otc/')
      return orders.length ? orders : undefined
    })
    expect(order).toMatchObject(fields)
  },
)
