/*
 * Checks that a stored liquidation, shown to a member after the restore, disappears from the open
 * screen on logout.
 */
import { showPage } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import LiquidationScreen from './LiquidationScreen.vue'

test('hides a liquidation after a logout', async () => {
  const record = { symbol: 'BTC/USDT', direction: 'BUY', profitAndLoss: -777.5, closeAveragePrice: 64_000 }
  // Has to be in storage before restore() reads it.
  testShell({ stored: { trade_break: JSON.stringify(record) } })
  await restore()
  const user = useUserStore()
  user.setQuonUserInfo({ id: 7 })
  const screen = showPage(LiquidationScreen)
  await expect.poll(() => screen.text()).toContain('777.5')
  // A record without an id counts as logged out.
  user.setQuonUserInfo({})
  await expect.poll(() => screen.text()).not.toContain('777.5')
  screen.unmount()
})
