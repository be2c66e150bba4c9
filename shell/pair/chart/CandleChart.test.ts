/*
 * Tests the candle chart's toolbar, its cover and the calls it makes to the embedded chart. The
 * chart view is mocked: its calls are collected in `calls`, and `sendMessage` plays the messages
 * that the real view would send. Each test begins with `open`, which mounts the component with the
 * given stored settings.
 */
import { phone, type WebMessage } from '@kit'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { testSettings, testShell } from '../../testing'
import CandleChart from './CandleChart.vue'

const calls: unknown[][] = []
let sendMessage: (message: WebMessage) => void
vi.mock('../../webapp/chartView', () => ({
  closeChartView() {},
  openChartView(_: Element, onMessage: typeof sendMessage) {
    // Assigned while the component mounts, so `sendMessage` works only after that.
    sendMessage = onMessage
    return { view: { call: (...call: unknown[]) => calls.push(call) } }
  },
}))

async function open(stored: Record<string, string> = {}) {
  testShell({ stored })
  await useI18nStore().setLangCode('zh_CN')
  const host = mount(CandleChart, { props: { symbol: 'BTC/USDT', priceScale: 1 } })
  sendMessage({ action: 'ready' })
  // `calls` is shared by the tests. Emptying it after the ready message also drops whatever
  // mounting has sent, so a test sees only what it causes itself.
  calls.length = 0
  const tap = (text: string) =>
    host
      .findAll('button')
      .find((button) => button.text() === text)
      ?.trigger('click')
  // Writes the toolbar as one line, with a star after the pressed button.
  const bar = () =>
    host
      .findAll('.bar button')
      .map((button) => button.text() + (button.attributes('aria-pressed') === 'true' ? '*' : ''))
      .join(' ')
  return { host, tap, bar }
}

test('starts when loadKline() is called, with the last interval', async () => {
  const { host, bar } = await open({ KLINE_INTERVAL: '1W' })
  expect(bar()).toBe('1m 15m 1H 4H 1D 1W* 指标')
  expect(calls).toEqual([])
  host.vm.loadKline()
  // The gap skips the fifth argument, which this test leaves open.
  const [name, market, scale, address, , parameters] = calls[0] ?? []
  expect([name, market, scale, address]).toEqual(['init', 'spot', 1, testSettings.lines.at(-1)])
  expect(Object.fromEntries(new URLSearchParams(String(parameters)))).toMatchObject({
    symbol: 'BTC/USDT',
    interval: '1W',
    locale: 'zh',
  })
})

test('covers the candles until those of the current pair have loaded', async () => {
  const { host } = await open({ swap_kline_setup: '2' })
  const isCovered = () => host.find('.cover').exists()
  host.vm.loadKline()
  expect(isCovered()).toBe(true)
  sendMessage({ action: 'subscriber' })
  await flushPromises()
  expect(isCovered()).toBe(false)
  // The stored text '2' reaches the chart as a number.
  expect(calls.at(-1)).toEqual(['switchTheme', 2])

  calls.length = 0
  sendMessage({ action: 'failed' })
  await flushPromises()
  expect(host.find('.load-fail').exists()).toBe(true)
  await host.setProps({ symbol: 'ETH/USDT', priceScale: 2 })
  // The new props alone remove the failure notice; `setSymbol()` has not been called yet.
  expect(host.find('.load-fail').exists()).toBe(false)
  await host.vm.setSymbol()
  expect(isCovered()).toBe(true)
  // The watcher sends the new pair, setSymbol() only reloads its data.
  expect(calls).toEqual([['setSymbol', 'ETH/USDT', 'spot', '2', ''], ['resetData']])
})

test('selects intervals and edits the toolbar', async () => {
  const { host, tap, bar } = await open()
  await tap('4H')
  expect([calls.at(-1), phone.storage.get('KLINE_INTERVAL')]).toEqual([['changeInterval', '4H'], '4H'])

  await tap('更多')
  await tap('编辑')
  // Taps the sixth and seventh buttons of the grid one after the other, which takes 1D and 1W off
  // the toolbar once confirmed.
  for (const button of host.findAll('[role=dialog] .grid button').slice(5, 7)) await button.trigger('click')
  await tap('确认')
  expect(bar()).toBe('1m 15m 1H 4H* 指标')
})

test('follows a switch of line or language', async () => {
  const { host } = await open()
  host.vm.loadKline()
  useRootStore().setExchangeUrl('https://another.line')
  await flushPromises()
  expect(calls.at(-1)).toEqual(['changeLine', 'https://another.line'])
  await useI18nStore().setLangCode('ko_KR')
  expect(calls.at(-1)).toEqual(['setLanguage', 'ko_KR'])
})
