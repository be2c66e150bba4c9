import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { openScreen, testPage } from '../testing'
import { useHolding } from './useHolding'

/** A holding at an exchange whose answers to changes get lost; `arrives` says whether the changes themselves do. */
async function open(arrives: boolean) {
  const order = { orderNo: 'N1', term: 30, status: 1, isAuto: false }
  const changes: string[] = []
  testPage(({ url }) => {
    if (url.includes('/order/detail')) return { body: { code: 0, data: order } }
    changes.push(url)
    if (arrives) Object.assign(order, url.includes('redeem') ? { status: 2 } : { isAuto: true })
    return undefined
  })
  const holding = openScreen(() => useHolding('1'))
  await flushPromises()
  return { ...holding, changes }
}

test.each([true, false])('a redemption and a switch whose answers get lost: done %s', async (arrives) => {
  const { auto, redeem, redeemed, changes } = await open(arrives)
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  auto.isOn.value = true
  await vi.advanceTimersByTimeAsync(60_000)
  expect([auto.busy.value, auto.isOn.value]).toEqual([false, arrives])

  const over = redeem()
  await vi.advanceTimersByTimeAsync(60_000)
  await over
  vi.useRealTimers()
  expect(redeemed.value).toEqual(arrives ? {} : undefined)
  expect(changes).toHaveLength(2)
})
