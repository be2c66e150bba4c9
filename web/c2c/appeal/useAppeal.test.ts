/*
 * Opens the appeal page against a fake exchange and checks where the user ends up when an appeal
 * is withdrawn, by themselves or by the other side. Navigation is mocked, so the calls to
 * `replace` and `back` are the result.
 */
import { routes } from '@common/routes'
import { flushPromises } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useAppeal } from './useAppeal'

/**
 * Vitest moves `vi.mock` above the imports, so the mocks it uses must be hoisted as well.
 */
const { replace, back } = vi.hoisted(() => ({ replace: vi.fn(), back: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { replace, back } }))

const appeal = { initiatorMemberId: 7, appealStatus: 1, appealResult: 0 }

// The session belongs to member 7. With 7 as the trade's merchant the user returns to the
// merchant's list, with 8 to the taker's.
test.each([
  ['taker', 'order', 8],
  ['merchant', 'entrust', 7],
] as const)('returns a %s who withdraws an appeal to their list', async (_, pageType, merchantMemberId) => {
  replace.mockClear()
  // The first withdrawal is refused and must leave the user on the page; the second goes through.
  let isRefused = true
  const trade = { otcOrderNo: '77', orderStatus: 4, direction: 0, merchantMemberId }
  testPage(({ url }) => {
    if (url.includes('/appeal-detail')) return { body: { code: 0, data: appeal } }
    if (url.includes('/cancel-appeal')) return { body: { code: isRefused ? 1 : 0 } }
    return { body: { code: 0, data: url.includes('/detail') ? trade : [] } }
  })
  keepSession({ token: 'T', id: 7 })
  const { withdraw } = openScreen(() => useAppeal({ orderNo: '77', directionName: 'buy', editType: 'view' }))
  await flushPromises()
  const confirmWithdrawal = async () => {
    const done = withdraw()
    await flushPromises()
    ;[...document.querySelectorAll<HTMLElement>('[role=dialog] button')].at(-1)?.click()
    // A successful withdrawal stays pending until the page closes, which doesn't happen here, so
    // the navigation call ends the wait instead.
    await Promise.race([done, vi.waitUntil(() => replace.mock.calls.length)])
  }
  await confirmWithdrawal()
  expect(replace).not.toHaveBeenCalled()
  isRefused = false
  await confirmWithdrawal()
  expect(replace).toHaveBeenCalledWith(routes.c2c.home({ tab: 'order', pageType }))
})

// The withdrawal is noticed either by the regular refresh or by the refusal of the evidence just
// sent.
test.each([
  ['it is shown', false],
  ['evidence is sent', true],
])('leaves an appeal that the other side withdraws while %s', async (_, isSending) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  back.mockClear()
  let isWithdrawn = false
  testPage(({ url }) => {
    if (url.includes('/add-certificate')) return { body: { code: 1, msg: 'The order has moved on' } }
    const record = { ...appeal, initiatorMemberId: 8, appealStatus: isWithdrawn ? 2 : 1 }
    return { body: { code: 0, data: url.includes('/appeal-detail') ? record : [] } }
  })
  keepSession({ token: 'T', id: 7 })
  const page = openScreen(() => useAppeal({ orderNo: '77', directionName: 'buy' }))
  await vi.advanceTimersByTimeAsync(100)
  isWithdrawn = true
  if (isSending) {
    page.startAdding()
    page.files.images = ['/1.png']
    void page.submit()
    // While evidence is being added there is no regular refresh, so the news has to come from the
    // refused request. The other case waits 15 s, enough for the 10 s refresh.
    await vi.advanceTimersByTimeAsync(5000)
  } else await vi.advanceTimersByTimeAsync(15_000)
  // Once, because the watcher keeps quiet while a submission is handling the same change.
  expect(back).toHaveBeenCalledOnce()
})
