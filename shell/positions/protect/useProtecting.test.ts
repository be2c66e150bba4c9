import { createPopup, startScreen } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { formatPosition, type PositionEntry } from '../position'
import { holdings } from '../testing'
import { useProtecting } from './useProtecting'

test('a stop that got no answer is the same one when it is set again, and another one for a position opened since', async () => {
  const phone = testShell()
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  const isStop = ({ url }: { url: string }) => url.includes('/position-take-profit-stop-loss')
  phone.http.onRequest = (request) =>
    isStop(request) ? request.fail() : request.answer({ code: 0, data: [] })
  let opened: PositionEntry | undefined
  const sheets: ReturnType<typeof useProtecting>[] = []
  const setup = () => {
    if (opened) sheets.push(useProtecting(opened))
    return () => null
  }
  await startScreen({
    pages: {
      '/home': async () => ({ default: { render: () => null } }),
      '/sheet': async () => ({ default: { setup } }),
    },
    tabs: [],
  })
  const screen = mount(Screen)
  for (const [place, lastOpenBuyTime] of [1, 1, 60_000].entries()) {
    ;[opened] = formatPosition(holdings({ lastOpenBuyTime }), undefined, 1)
    createPopup('/sheet').show()
    await vi.waitFor(() => expect(sheets[place]?.sheet.isOpen).toBe(true))
    Object.assign(sheets[place]?.entries.stopLoss ?? {}, { price: '150', volume: '0.01' })
    await sheets[place]?.confirm()
    sheets[place]?.sheet.close()
  }
  const [one, again, other] = phone.http.requests.filter(isStop).map(({ key }) => key)
  expect(one).toBeTruthy()
  expect([one, other]).toEqual([again, expect.not.stringContaining(String(again))])
  screen.unmount()
})
