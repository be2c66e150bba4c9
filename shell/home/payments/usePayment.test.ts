import { shownToast } from '@kit/screen/notices'
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import { usePayment } from './usePayment'

const order = { coinSign: 'USDT', merchantName: 'Bakery', amount: 1, balance: 2000 }
const bill = { createTime: 1, coinUnit: 'USDT', amount: -1500 }

/** A sheet with the code of an order, each time that it is scanned. */
async function scan(orderNo: string) {
  let payment: ReturnType<typeof usePayment> | undefined
  const screen = showPageWith(() => (payment = usePayment({ ...order, orderNo })))
  await expect.poll(() => payment).toBeDefined()
  if (!payment) throw new Error('no sheet')
  const { code, sendCode, pay, paid } = payment
  code.value = '123456'
  return { sendCode, pay, paid, close: () => screen.unmount() }
}

test.each([
  ['says nothing more', { code: 0 }, 1500],
  ['asks for the same', { code: 0, data: { coinSign: 'USDT', amount: '1.00', merchantName: 'Bakery' } }, 1],
  ['was asked for a moment ago', { code: 1, data: { coinSign: 'USDT', amount: 1 } }, 1],
  ['asks for more', { code: 0, data: { coinSign: 'USDT', amount: 1500 } }, undefined],
  ['pays another merchant', { code: 0, data: { merchantName: 'Casino' } }, undefined],
  ['asks for another coin', { code: 0, data: { coinSign: 'BTC', amount: 1 } }, undefined],
  ['says nothing', undefined, undefined],
])('an order that %s, at the first sheet and at the next', async (orderNo, said, taken) => {
  const { http } = testShell()
  const payments = () => http.requests.filter(({ url }) => url.includes('confirmPay')).map(({ body }) => body)
  let isPaid = false
  http.onRequest = ({ url, answer, fail }) => {
    isPaid ||= url.includes('confirmPay')
    if (url.includes('bill-list')) answer({ code: 0, data: { content: isPaid ? [bill] : [] } })
    else if (!url.includes('/uc/pay/code')) answer({ code: 0, data: null })
    else if (said) answer(said)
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
  expect(payments()).toEqual(taken === undefined ? [] : [paid])
  // The receipt names what has left the account.
  expect(next.paid.value?.amount).toEqual(taken === 1500 ? '1500' : taken)
  next.close()
})
