/*
 * Follows one page through its whole life in a single test whose steps build on each other: it
 * opens, changes its pair, moves to another line, is covered by a second page, comes back and is
 * closed. At each step the frames sent over the latest socket, or the sockets still open, tell
 * what `usePageSocket` has done.
 */
import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, ref } from 'vue'
import { useRootStore } from '../session/root'
import { testSettings, testShell } from '../testing'
import { usePageSocket } from './usePageSocket'

/**
 * Pages arrive and watchers run over several turns of the event loop, so one turn wouldn't do.
 */
const settled = async () => {
  for (let turn = 0; turn < 5; turn++) await new Promise((resolve) => setTimeout(resolve))
}

test('a page listens to what it shows, over the line in use, and no longer than it lives', async () => {
  const { sockets } = testShell()
  const pair = ref('BTC/USDT')
  const heard: unknown[] = []
  const listening = defineComponent(() => {
    usePageSocket('market', ({ subscribe }) => {
      subscribe('/topic/market/thumb', (body) => heard.push(body))
      subscribe(`/topic/market/trade/${pair.value}`, () => {})
    })
    return () => []
  })
  const silent = defineComponent(() => (usePage(), () => []))
  const page = (component: typeof silent) => async () => ({ default: component })
  startScreen({
    pages: { '/home': page(silent), '/coin': page(listening), '/chart': page(silent) },
    tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
  })
  const screen = mount(Screen)
  /** The topics asked for over the latest connection; "" where one was given up. */
  const asked = () =>
    sockets
      .last()
      .sent.slice(1)
      .map((text) => /destination:([^\\]*)/.exec(text)?.[1] ?? '')

  pages.open('/coin')
  await settled()
  sockets.last('e.lines').open()
  expect(asked()).toEqual(['/topic/market/thumb', '/topic/market/trade/BTC/USDT'])
  sockets.last().message(`a${JSON.stringify(['MESSAGE\ndestination:/topic/market/thumb\n\n{"close":1}\0'])}`)
  expect(heard).toEqual([{ close: 1 }])

  pair.value = 'ETH/USDT'
  await settled()
  // The effect runs again for both topics, but only the new pair is sent. The old one is given up
  // last, in a frame without a destination, hence the empty text.
  expect(asked().slice(2)).toEqual(['/topic/market/trade/ETH/USDT', ''])

  const [, otherLine = '', thirdLine = ''] = testSettings.lines
  useRootStore().setExchangeUrl(otherLine)
  await settled()
  sockets.last('b.lines').open()
  pages.open('/chart')
  useRootStore().setExchangeUrl(thirdLine)
  await settled()
  // The line changed while the page was covered, so it opened nothing, and its socket on the
  // second line is still the latest. The move to the third waits until the page is shown.
  expect(sockets.last().isOpen).toBe(true)
  pages.back()
  await settled()
  sockets.last('c.lines').open()
  // Three sockets in all, one for each line: the covered page added none, and each new one closed
  // the one before.
  expect(sockets.opened.map(({ isOpen }) => isOpen)).toEqual([false, false, true])
  expect(asked()).toEqual(['/topic/market/thumb', '/topic/market/trade/ETH/USDT'])

  pages.back()
  await settled()
  expect(sockets.last().isOpen).toBe(false)
  screen.unmount()
})
