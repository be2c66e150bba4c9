import { createPopup, startScreen } from '@kit'
import type { PositionWallet } from '@common/records/orders'
import Screen from '@kit/screen/Screen.vue'
import type { SentRequest, TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { useI18nStore } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { formatPosition } from '../position'
import { holdings } from '../testing'
import ClosePopup from './ClosePopup.vue'

let phone: TestPhone
let screen: VueWrapper
let sheet: ReturnType<typeof createPopup>
const sent = () => phone.http.requests.filter(({ url }) => url.includes('/swap/order/close'))

beforeEach(async () => {
  phone = testShell()
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  const close = (fields: Partial<PositionWallet>) => async () => {
    const [opened] = formatPosition(holdings({ unitType: 1, ...fields }), undefined, 1)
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
  await vi.waitFor(() => screen.get('form'))
})
afterEach(() => screen.unmount())

test.each([
  ['leaves the sheet', () => sheet.close(), 0],
  ['waits', () => {}, 1],
])('whoever %s while his coupons are looked up', async (_, act, times) => {
  const asked = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  await screen.get('.price button').trigger('click')
  await screen.findAll('input').at(-1)?.setValue('3')
  await screen.get('form').trigger('submit')
  const aboutCoupons = await asked
  act()
  aboutCoupons.answer({ code: 0, data: { records: [] } })
  await new Promise((resolve) => setTimeout(resolve))
  expect(sent()).toHaveLength(times)
})

test('an amount in USDT says how many contracts it closes, before and afterwards', async () => {
  sheet.close()
  createPopup('/counted').show()
  await vi.waitFor(() => expect(screen.get('.facts').text()).toContain('530 USDT'))
  phone.http.onRequest = (request) => request.answer({ code: 0, data: { records: [] } })
  await screen.get('.price button').trigger('click')
  await screen.findAll('input').at(-1)?.setValue('200')
  expect(screen.text()).toContain('≈ 1 Cont')
  await screen.get('form').trigger('submit')
  await vi.waitFor(() => expect(screen.text()).toContain('Closed at market · 1 Cont'))
})

test('a position that an order is closing already says so', async () => {
  sheet.close()
  createPopup('/held').show()
  await vi.waitFor(() => expect(screen.get('.facts').text()).toContain('0 Cont'))
  await screen.get('form').trigger('submit')
  expect(screen.text()).toContain('Open orders may be holding some of it')
})
