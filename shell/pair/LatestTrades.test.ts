/*
 * Mounts the list of trades with one moment written in three ways and expects the same clock time
 * in each row.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useI18nStore } from '../session/i18n'
import { testShell } from '../testing'
import LatestTrades from './LatestTrades.vue'
import type { ShownPair } from './usePair'

test('shows the time of a trade given as a number, as text or in seconds', async () => {
  testShell()
  await useI18nStore().setLangCode('en_US')
  // Built from local date parts, so the expected text holds in the time zone of any machine.
  // Without milliseconds, the division by 1000 stays whole.
  const noon = new Date(2027, 0, 2, 12, 0, 5).getTime()
  const trades = [noon, String(noon), noon / 1000].map((time) => ({ time, price: 1, amount: 1 }))
  const pair = { trades, priceScale: 2 } as unknown as ShownPair
  const list = mount(LatestTrades, { props: { pair, coinScale: 2, coins: ['BTC', 'USDT'] } })
  expect(list.findAll('li').map((row) => row.find('span').text())).toEqual(Array(3).fill('12:00:05'))
})
