/*
 * Checks which tab the panel selects when a position appears after an order. The account starts
 * with empty lists, fill() adds one position as a filled order would, and selected() returns the
 * index of the active tab, or -1 without one.
 */
import { showPage } from '@kit/screen/testing'
import { expect, onTestFinished, test, vi } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { useI18nStore } from '../session/i18n'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import OrdersPanel from './OrdersPanel.vue'
import { formatPosition, type PositionEntry } from './position'
import { positionRecord } from './testing'
import type { useContractAccount } from './useContractAccount'

async function openPanel() {
  testShell()
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  const positions = shallowRef<PositionEntry[]>([])
  const account = {
    orders: shallowRef([]),
    positions,
    positionModel: shallowRef(1),
    load: { state: 'loaded' },
    refresh: vi.fn(),
    // Says that an order was just placed, so that the position from fill() looks like its result.
    hasJustOrdered: () => true,
  } as unknown as ReturnType<typeof useContractAccount>
  const panel = showPage({ render: () => h(OrdersPanel, { account, pair: 'BTC/USDT' }) })
  onTestFinished(() => panel.unmount())
  await vi.waitFor(() => expect(panel.find('[role=tab]').exists()).toBe(true))
  return {
    tab: (index: number) => panel.findAll('[role=tab]')[index],
    selected: () =>
      panel.findAll('[role=tab]').findIndex((tab) => tab.attributes('aria-selected') === 'true'),
    async fill() {
      // Assigns a new array, since a shallowRef doesn't notice changes inside its value.
      positions.value = formatPosition(positionRecord(), undefined, 1)
      await nextTick()
    },
  }
}

test('shows a position that has just been opened', async () => {
  const { selected, fill } = await openPanel()
  expect(selected()).toBe(0)
  await fill()
  expect(selected()).toBe(1)
})

test('stays on the tab that the trader has chosen when an order fills', async () => {
  const { tab, selected, fill } = await openPanel()
  // Tab 0 is selected already; the click makes it the trader's own choice, which the new position
  // must not override.
  await tab(0)?.trigger('click')
  await fill()
  expect(selected()).toBe(0)
})
