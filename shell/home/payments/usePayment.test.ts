/*
 * Checks that a payment goes through only on terms that match the scanned code, and that the
 * receipt shows what was charged. Each case opens two sheets for one order: the first requests the
 * code, the second pays with the terms remembered from it. The exchange's replies are simulated,
 * including a bill that appears once the payment is confirmed.
 */
import { shownToast } from '@kit/screen/notices'
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import { usePayment } from './usePayment'

const order = { coinSign: 'USDT', merchantName: 'Bakery', amount: 1, balance: 2000 }
/**
 * Deliberately differs from the order's amount of 1, so the receipt reveals which of the two it
 * took.
 */
const bill = { createTime: 1, coinUnit: 'USDT', amount: -1500 }

/**
 * Opens a sheet with the security code already typed in; closing it unmounts the page.
 */
async function scan(orderNo: string) {
  let payment: ReturnType<typeof usePayment> | undefined
  const screen = showPageWith(() => (payment = usePayment({ ...order, orderNo })))
  await expect.poll(() => payment).toBeDefined()
  if (!payment) throw new Error('no sheet')
  const { code, sendCode, pay, paid } = payment
  code.value = '123456'
  return { sendCode, pay, paid, close: () => screen.unmount() }
}

// The last value is the amount on the receipt; `undefined` means that no payment may be sent. Each
// title doubles as order number, which keeps the remembered terms of the cases apart.
test.each([
  ['is confirmed without terms', { code: 0 }, 1500],
  [
    'is confirmed with the same terms',
    { code: 0, data: { coinSign: 'USDT', amount: '1.00', merchantName: 'Bakery' } },
    1,
  ],
  ['was requested a moment ago', { code: 1, data: { coinSign: 'USDT', amount: 1 } }, 1],
  ['costs more than its code says', { code: 0, data: { coinSign: 'USDT', amount: 1500 } }, undefined],
  ['pays another merchant', { code: 0, data: { merchantName: 'Casino' } }, undefined],
  ['asks for another coin', { code: 0, data: { coinSign: 'BTC', amount: 1 } }, undefined],
  ['gets no response', undefined, undefined],
])(
  'pays only what the code shows, on the first sheet and the next: an order that %s',
  async (orderNo, reply, charged) => {
    const { http } = testShell()
    const payments = () =>
      http.requests.filter(({ url }) => url.includes('confirmPay')).map(({ body }) => body)
    let isPaid = false
    http.onRequest = ({ url, answer, fail }) => {
      // Stays true from the first confirmation on, so the list of bills loaded before it is empty.
      isPaid ||= url.includes('confirmPay')
      if (url.includes('bill-list')) answer({ code: 0, data: { content: isPaid ? [bill] : [] } })
      else if (!url.includes('/uc/pay/code')) answer({ code: 0, data: null })
      else if (reply) answer(reply)
      else fail()
    }
    await restore()
    const first = await scan(orderNo)
    await first.pay()
    expect(shownToast.value?.text).toContain('Get a code first')
    await first.sendCode()
    first.close()

    const next = await scan(orderNo)
    await next.pay()
    const paid = expect.objectContaining({ orderNo, code: '123456' })
    expect(payments()).toEqual(charged === undefined ? [] : [paid])
    // The receipt shows the amount that was charged.
    expect(next.paid.value?.amount).toEqual(charged === 1500 ? '1500' : charged)
    next.close()
  },
)
