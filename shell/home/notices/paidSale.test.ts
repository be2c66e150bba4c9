/*
 * Runs the search for a paid sale against an exchange whose reply is read from a variable, so one
 * test can switch orders between calls. It passes through a guest's call, a prompt that is shown
 * and answered, and then the repeat rule. The steps build on each other, because the order marked
 * by the shown prompt decides what the later calls return.
 */
import { bus, pages, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../../session/restore'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { findPaidSalePrompt } from './paidSale'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('leads a paid seller to the order and does not ask again at once', async () => {
  const phone = testShell()
  await restore()
  const dialog = async () => ({ default: { render: () => null } })
  void startScreen({ pages: { '/pages/exchange/components/trade/dialog': dialog }, tabs: [] })
  let orderNo: string | undefined = '77'
  phone.http.onRequest = ({ answer }) => answer({ code: 0, data: orderNo && { orderNo } })
  expect(await findPaidSalePrompt()).toBeUndefined() // a guest sells nothing
  useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })

  const open = vi.spyOn(pages, 'open')
  const showPrompt = await findPaidSalePrompt()
  showPrompt?.()
  // Answers the dialog through its event; with `false` the order is opened.
  bus.emit(String(popups.at(-1)?.window.extras.eventName), false)
  await vi.advanceTimersByTimeAsync(0)
  expect(open).toHaveBeenCalledExactlyOnceWith(
    '/pages/exchange/common?page=c2c/business&orderNo=77&direction=1',
  )

  expect(await findPaidSalePrompt()).toBeUndefined()
  orderNo = '78'
  expect(await findPaidSalePrompt()).toBeDefined()
  orderNo = '77'
  // Order 78 was found but not shown, so 77 is still the marked one and needs the full five
  // minutes.
  vi.setSystemTime(Date.now() + 5 * 60_000)
  expect(await findPaidSalePrompt()).toBeDefined()
  orderNo = undefined
  expect(await findPaidSalePrompt()).toBeUndefined()
})
