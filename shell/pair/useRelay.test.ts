/*
 * Follows one page with useRelay through a change of pair and its closing. It emits events for the
 * old and the new pair and counts which of them reach the page, and it records the requests that
 * the page itself puts on the bus.
 */
import { bus, pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, reactive } from 'vue'
import type { ShownPair } from './usePair'
import { testShell } from '../testing'
import { useRelay } from './useRelay'

/**
 * Real time, because this test has no fake timers; navigation and watchers finish meanwhile.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 50))

test('a page hears of its own pair only, and has the relay ended when it turns to another or is left', async () => {
  testShell()
  const takeBook = vi.fn()
  const pair = reactive({
    symbol: 'BTC/USDT',
    symbolType: 'spot',
    takeTicker() {},
    takeTrades() {},
    takeBook,
  })
  const pairPage = defineComponent(() => (useRelay(pair as unknown as ShownPair), () => []))
  const home = defineComponent(() => (usePage(), () => []))
  const page = (component: typeof home) => async () => ({ default: component })
  startScreen({
    pages: { '/home': page(home), '/pair': page(pairPage) },
    tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
  })
  const screen = mount(Screen)
  pages.open('/pair')
  await settled()
  // Recording starts after the page has opened, so its first addKline requests are missing from
  // the expected list.
  const asked: string[] = []
  bus.on('kline_event', ({ eventName, symbolType, symbol }) =>
    asked.push(`${eventName} ${symbolType} ${symbol}`),
  )

  const side = { direction: 'BUY', items: [] } as const
  bus.emit('deep_market_BTC/USDT', { ...side, items: [] })
  expect(takeBook).toHaveBeenCalledTimes(1)
  Object.assign(pair, { symbol: 'ETH/USDT', symbolType: 'contract' })
  await settled()
  // The listener for the old pair is gone, so the count stays at 1.
  bus.emit('deep_market_BTC/USDT', { ...side, items: [] })
  expect(takeBook).toHaveBeenCalledTimes(1)
  bus.emit('deep_swap_ETH/USDT', { ...side, items: [] })
  expect(takeBook).toHaveBeenCalledTimes(2)

  pages.back()
  // Emitted without a wait: going back must have removed the listeners already.
  bus.emit('deep_swap_ETH/USDT', { ...side, items: [] })
  expect(takeBook).toHaveBeenCalledTimes(2)
  // The old pair's relay ends before the new one is asked for.
  expect(asked).toEqual([
    'removeKline market BTC/USDT',
    'addKline swap ETH/USDT',
    'removeKline swap ETH/USDT',
  ])
  screen.unmount()
})
