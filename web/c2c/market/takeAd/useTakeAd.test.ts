/*
 * Runs useTakeAd as a buyer against a test page with fake timers, so the price ages only as far as
 * a test advances the clock. The request handler reads the shared ad and isGone anew for each
 * request, so a test changes the price or withdraws the ad by assigning to them. The amounts of
 * buy orders collect in placed, and beforeEach resets all of this.
 */
import type { AdResponse } from '@common/records/c2c/ads'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice } from '../../../page/toast'
import { keepSession } from '../../../requests/session'
import { openScreen, testPage } from '../../../testing'
import { useTakeAd } from './useTakeAd'

/**
 * vi.mock is moved above ordinary declarations, so the mock that its factory uses has to be
 * hoisted as well.
 */
const { open } = vi.hoisted(() => ({ open: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { open } }))

const ad = {
  advertiseNo: 'A1',
  advertiseDirection: 1,
  appAdvertiseDirection: 0,
  coinUnit: 'USDT',
  frenchCurrency: 'CNY',
  coinPrice: 7,
  minLimit: 100,
  maxLimit: 1000,
  payTypes: '1',
  merchantName: 'Mia',
  memberId: 8,
} as AdResponse
let isGone: boolean
let placed: string[]

beforeEach(() => {
  vi.useFakeTimers()
  open.mockClear()
  placed = []
  isGone = false
  ad.coinPrice = 7
  testPage(async (request) => {
    const { url } = request
    if (url.includes('ctc-adv/detail'))
      return { body: isGone ? { code: 1, message: 'gone' } : { code: 0, data: ad } }
    if (!url.includes('ctc-buy-order/add')) return { body: { code: 0, data: { records: [] } } }
    placed.push(new URLSearchParams(await request.text()).get('amount') ?? '')
    return { body: { code: 0, data: { orderNo: '77' } } }
  })
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

const advanceSeconds = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
async function openForm() {
  const form = openScreen(() => useTakeAd('A1'))
  await advanceSeconds(1)
  form.sum.value = '700'
  return form
}
const submit = async ({ submit: send }: Awaited<ReturnType<typeof openForm>>) => {
  // Not awaited, as a placed order stays pending until the user returns to the page.
  void send()
  await advanceSeconds(1)
}

test('buys once, and only at a price that the user has seen', async () => {
  const form = await openForm()
  // Takes the price past its maximum age of 10 seconds, so that submit asks for it again and finds
  // 7.1 instead of 7.
  await advanceSeconds(20)
  ad.coinPrice = 7.1
  await submit(form)
  expect([placed, form.formerPrice.value]).toEqual([[], 7])
  // A price that changes between two taps stops the order as well.
  await advanceSeconds(20)
  ad.coinPrice = 7.2
  void form.submit()
  await advanceSeconds(0.5)
  await submit(form)
  expect(placed).toEqual([])
  // The price is now recent and settled, so this tap places the order. The next one is ignored,
  // because placeOrder stays busy.
  await submit(form)
  await submit(form)
  expect([placed, open.mock.calls.length]).toEqual([['700'], 1])
})

test('orders the amount at the tap, even if it changes during the price check', async () => {
  const form = await openForm()
  await advanceSeconds(20)
  void form.submit()
  form.sum.value = '900'
  await advanceSeconds(1)
  expect(placed).toEqual(['700'])
})

test('shows that the ad is gone, and places no order', async () => {
  const form = await openForm()
  isGone = true
  // Long enough for the scheduled refresh, so the notice appears without a tap.
  await advanceSeconds(45)
  expect(notice.value?.text).toBe('gone')
  // The older ad is still there to submit, but its price is too old by now, and the renewed check
  // is refused.
  await submit(form)
  expect(placed).toEqual([])
})
