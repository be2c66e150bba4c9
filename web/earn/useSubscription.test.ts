import { routes } from '@common/routes'
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { keepSession } from '../requests/session'
import { openScreen, testPage } from '../testing'
import { useSubscription } from './useSubscription'

const log = vi.hoisted(() => ({ replaced: [] as string[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  pages: { replace: (path: string) => void log.replaced.push(path) },
}))

const product = { id: 1, symbol: 'USDT', type: 1, term: 0, apy: 0.05, apyGap: 0, count: 5000 }

async function open(response: () => { body: unknown } | undefined) {
  let sent = 0
  const requests = testPage(({ url }) => {
    if (url.includes('/product/detail')) return { body: { code: 0, data: product } }
    if (url.includes('/uc/asset/wallet')) return { body: { code: 0, data: { balanceStr: '1000' } } }
    sent++
    return response()
  })
  keepSession({ token: 'T', id: 7 })
  const form = openScreen(() => useSubscription('1'))
  await flushPromises()
  form.amount.value = '100'
  return {
    form,
    sent: () => sent,
    fields: async () => Object.fromEntries(new URLSearchParams(await requests.at(-1)?.text())),
  }
}

test('subscribes once when tapped repeatedly', async () => {
  const { form, sent, fields } = await open(() => ({ body: { code: 0 } }))
  void form.subscribe()
  void form.subscribe()
  await flushPromises()
  await form.subscribe()
  expect([sent(), form.subscribed.value]).toEqual([1, {}])
  expect(await fields()).toMatchObject({ id: '1', count: '100', isAuto: 'false', term: '0' })
})

test('opens the bills after a lost response, without sending again', async () => {
  const { form, sent } = await open(() => undefined)
  void form.subscribe()
  await flushPromises()
  void form.subscribe()
  const lookUp = await vi.waitUntil(() => document.querySelector<HTMLElement>('[role=dialog] button'))
  lookUp.click()
  void form.subscribe()
  await flushPromises()
  expect(sent()).toBe(1)
  await vi.waitUntil(() => log.replaced.length)
  expect(log.replaced).toEqual([routes.records.bills({ tradeType: 'financial' })])
})
