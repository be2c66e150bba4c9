/*
 * Lets each stop request fail and compares the keys sent: repeating a stop for the same position
 * must reuse its key, while a later open time must lead to another one.
 */
import { expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { sheetsWith } from '../testing'
import { useProtecting } from './useProtecting'

test('a stop that got no answer is the same one when it is set again, and another one for a position opened since', async () => {
  const phone = testShell()
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  const isStop = ({ url }: { url: string }) => url.includes('/position-take-profit-stop-loss')
  phone.http.onRequest = (request) =>
    isStop(request) ? request.fail() : request.answer({ code: 0, data: [] })
  const open = await sheetsWith(useProtecting)
  // The same open time twice, then a later one, which gives `one`, `again` and `other` below.
  for (const lastOpenBuyTime of [1, 1, 60_000]) {
    const { sheet, entries, confirm } = await open({ lastOpenBuyTime })
    await vi.waitFor(() => expect(sheet.isOpen).toBe(true))
    Object.assign(entries.stopLoss, { price: '150', volume: '0.01' })
    await confirm()
    sheet.close()
  }
  const [one, again, other] = phone.http.requests.filter(isStop).map(({ key }) => key)
  // Needed because two missing keys would also be equal to each other.
  expect(one).toBeTruthy()
  expect([one, other]).toEqual([again, expect.not.stringContaining(String(again))])
})
