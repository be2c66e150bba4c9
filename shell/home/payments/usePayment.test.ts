import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import { usePayment } from './usePayment'

const order = { orderNo: 'P1', coinSign: 'USDT', merchantName: 'Bakery', amount: 1, balance: 2000 }

test.each([
  ['says nothing more', undefined, true],
  ['asks for the same', { coinSign: 'USDT', amount: '1.00' }, true],
  ['asks for more', { coinSign: 'USDT', amount: 1500 }, false],
  ['asks for another coin', { coinSign: 'BTC', amount: 1 }, false],
])('an order that %s', async (_, data, mayPay) => {
  const phone = testShell()
  await restore()
  const asked: string[] = []
  phone.http.onRequest = ({ url, answer }) => {
    asked.push(url)
    answer({ code: 0, data: url.includes('/uc/pay/code') ? data : null })
  }
  let payment: ReturnType<typeof usePayment> | undefined
  const screen = showPageWith(() => (payment = usePayment(order)))
  await expect.poll(() => payment).toBeDefined()

  expect((await payment?.sendCode()) !== undefined).toBe(mayPay)
  if (payment) payment.code.value = '123456'
  await payment?.pay()
  expect(asked.some((url) => url.includes('confirmPay'))).toBe(mayPay)
  expect(payment?.isPaid.value).toBe(mayPay)
  screen.unmount()
})
