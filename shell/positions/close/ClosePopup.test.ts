/*
 * Runs the close sheet on a simulated phone and checks which orders reach the exchange and what
 * the user reads. Before each test a fresh shell starts with three variants of the page, and the
 * plain one is opened; tests that need another variant close it first. Requests are answered
 * through the phone's onRequest hook, which lets a test hold back the coupon list while the user
 * does something else.
 */
import { bus, createPopup, startScreen } from '@kit'
import type { PositionWallet } from '@common/records/orders'
import { topPopup } from '@kit/screen/popups'
import Screen from '@kit/screen/Screen.vue'
import type { SentRequest, TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { useI18nStore } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { formatPosition } from '../position'
import { positionRecord } from '../testing'
import ClosePopup from './ClosePopup.vue'

let phone: TestPhone
let screen: VueWrapper
let sheet: ReturnType<typeof createPopup>
/**
 * Looks only at close orders, so coupon and other requests don't count.
 */
const sent = () => phone.http.requests.filter(({ url }) => url.includes('/swap/order/close'))

beforeEach(async () => {
  phone = testShell()
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  // Builds a page loader for a position that differs from the standard record in the given fields.
  const close = (fields: Partial<PositionWallet>) => async () => {
    const [opened] = formatPosition(positionRecord({ unitType: 1, ...fields }), undefined, 1)
    if (!opened) throw new Error('a position expected')
    return { default: { render: () => h(ClosePopup, { opened }) } }
  }
  await startScreen({
    pages: {
      '/home': async () => ({ default: { render: () => null } }),
      '/pages/activity/coupon-dialog': async () => ({ default: { render: () => null } }),
      '/close': close({}),
      '/counted': close({ unitType: 3, usdtBuyPrice: 10_600, usdtShareNumber: 0.01 }),
      '/held': close({ usdtBuyPosition: 0, usdtFrozenBuyPosition: 5 }),
    },
    tabs: [],
  })
  screen = mount(Screen)
  sheet = createPopup('/close')
  sheet.show()
  // Pages load asynchronously, so the form isn't there right after show().
  await vi.waitFor(() => screen.get('form'))
})
afterEach(() => screen.unmount())

test.each<[string, () => unknown, string[]]>([
  ['close the sheet', () => sheet.close(), []],
  ['continue typing', () => screen.findAll('input').at(-1)?.setValue('4'), ['3']],
])('closes only what the user confirmed if they %s while coupons load', async (_, act, volumes) => {
  // Must be set before the form is submitted, or the coupon request would be missed. Only the
  // first request settles the promise.
  const requested = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  // Picks the market price. Without any price, confirming would stop at a toast.
  await screen.get('.price button').trigger('click')
  await screen.findAll('input').at(-1)?.setValue('3')
  await screen.get('form').trigger('submit')
  const couponRequest = await requested
  await act()
  couponRequest.answer({ code: 0, data: { records: [] } })
  // Lets the pending promises finish. The first case expects no order, so there is nothing to wait
  // for.
  await new Promise((resolve) => setTimeout(resolve))
  expect(sent().map(({ body }) => Object(body).volume)).toEqual(volumes)
})

test('sends the chosen coupon', async () => {
  const coupon = { couponNo: '5', tickerType: 3, useFlag: 0, couponStatus: 1 }
  phone.http.onRequest = (request) => request.answer({ code: 0, data: { records: [coupon] } })
  await screen.get('.price button').trigger('click')
  await screen.findAll('input').at(-1)?.setValue('3')
  await screen.get('form').trigger('submit')
  // The popup has to be open before the event is emitted, as the event is its answer. The name is
  // the one that confirm passes to chooseCoupon.
  await vi.waitFor(() => expect(topPopup()?.window.extras.eventName).toBe('selectSwapPingCoupon'))
  bus.emit('selectSwapPingCoupon', coupon)
  await vi.waitFor(() => expect(sent()).toHaveLength(1))
  expect(sent()[0]?.body).toMatchObject({ couponNo: '5', volume: '3' })
})

test('shows how many contracts an amount in USDT closes', async () => {
  sheet.close()
  createPopup('/counted').show()
  await vi.waitFor(() => expect(screen.get('.details').text()).toContain('530 USDT'))
  phone.http.onRequest = (request) => request.answer({ code: 0, data: { records: [] } })
  await screen.get('.price button').trigger('click')
  // One contract is worth 10,600 × 0.01 = 106 USDT, so the 530 USDT shown are 5 contracts, and 200
  // USDT cover only 1 whole one.
  await screen.findAll('input').at(-1)?.setValue('200')
  expect(screen.text()).toContain('≈ 1 Cont')
  await screen.get('form').trigger('submit')
  await vi.waitFor(() => expect(screen.text()).toContain('Closed at market · 1 Cont'))
})

test('explains that open orders hold the position', async () => {
  sheet.close()
  createPopup('/held').show()
  await vi.waitFor(() => expect(screen.get('.details').text()).toContain('0 Cont'))
  // No price has been entered either, but the check for an empty closable position comes first and
  // decides the message.
  await screen.get('form').trigger('submit')
  expect(screen.text()).toContain('Open orders may be holding some of it')
})
