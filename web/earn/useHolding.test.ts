import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { keepSession } from '../requests/session'
import { openScreen, testPage } from '../testing'
import { useHolding } from './useHolding'

test.each([
  ['were carried out', true, true],
  ["weren't carried out", true, false],
  ["weren't carried out, and the holding can't be loaded", false, false],
])(
  'shows the state of the holding after a lost switch and redemption that %s',
  async (_, staysOnline, isCarriedOut) => {
    const order = { orderNo: 'N1', term: 30, status: 1, isAuto: false }
    let isOnline = true
    testPage(({ url }) => {
      if (!isOnline) return undefined
      if (url.includes('/order/detail')) return { body: { code: 0, data: { ...order } } }
      if (isCarriedOut) Object.assign(order, url.includes('redeem') ? { status: 2 } : { isAuto: true })
      return undefined
    })
    keepSession({ token: 'T', id: 7 })
    const { holding, auto, redeem, redeemed } = openScreen(() => useHolding('1'))
    await flushPromises()
    isOnline = staysOnline
    vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
    auto.isOn.value = true
    await vi.advanceTimersByTimeAsync(60_000)
    expect([auto.busy.value, auto.isOn.value]).toEqual([false, isCarriedOut])

    void redeem()
    await vi.advanceTimersByTimeAsync(60_000)
    vi.useRealTimers()
    expect([redeemed.value, holding.data?.status]).toEqual([undefined, isCarriedOut ? 2 : 1])
  },
)
