/*
 * Checks that an order goes to a partner only as the user last saw it. The tests change the price
 * or the form between two steps, and then look at both the sent orders and the order that still
 * waits for confirmation.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testMemberPage } from '../../verification/testing'
import { openScreen } from '../../testing'
import { useDesk } from './useDesk'
import { usePlacePartnerOrder } from './usePlacePartnerOrder'

/** Opens a desk of partners at 7 CNY, without fees. `hooks.onPermissionCheck` runs while permissions are checked. */
async function open(side: 'buyer' | 'seller') {
  // The response contains this very object, so a test can assign another `sellPrice` and get it
  // with the next refresh.
  const coin = { unit: 'USDT', buyPrice: 7, sellPrice: 7, buyFeeRate: 0, sellFeeRate: 0, quantityScale: 2 }
  const hooks = { onPermissionCheck() {} }
  const setting = { id: 1, phoneVerified: 1, emailVerified: 1, loginPwdFlag: true, allowWithdrawal: true }
  const placed = { code: 0, data: { otcOrderNo: 'N1' } }
  const sent = testMemberPage({
    '/uc/approve/security/setting': () => (hooks.onPermissionCheck(), { code: 0, data: setting }),
    '/uc/asset/wallet': { code: 0, data: { balanceStr: '1000' } },
    '/otc/buy/coin/optional-buy': placed,
    '/otc/sell/coin/fast-sell': placed,
    '/otc/': () => ({ code: 0, data: { coinList: [coin], legalList: [{ legalUnit: 'CNY' }] } }),
  })
  const screen = openScreen(() => {
    const desk = useDesk('partners')
    return { desk, ...usePlacePartnerOrder(desk) }
  })
  await vi.waitUntil(() => screen.desk.load.data)
  screen.desk.side.value = side
  // A change of side clears the amounts in a watcher. It has to run before a test types, or the
  // typed amount would be lost.
  await flushPromises()
  // Requests for the terms share the prefix `/otc/`; only orders have a `payAmount`.
  const orders = async () => (await sent('/otc/')).filter((fields) => 'payAmount' in fields)
  return { ...screen, coin, hooks, orders }
}

// 50 coins at 7 make 350. At 6 they make 300, so the confirmation of 350 sends nothing and the
// dialog has to show 300. After a placed order nothing is left to confirm.
test.each([
  [
    'places a sale at an unchanged price',
    7,
    [{ coinUnit: 'USDT', legalUnit: 'CNY', payAmount: '50' }],
    undefined,
  ],
  ['shows the new amount for confirmation when the price has changed', 6, [], '300'],
])('%s', async (_, sellPrice, expected, newSum) => {
  const { desk, submit, unconfirmed, confirm, coin, orders } = await open('seller')
  desk.quantity.value = '50'
  await submit()
  expect(unconfirmed.value?.summary.sum.toFixed()).toBe('350')
  coin.sellPrice = sellPrice
  await desk.load.refresh()
  await confirm()
  expect(await orders()).toMatchObject(expected)
  expect(unconfirmed.value?.summary.sum.toFixed()).toBe(newSum)
})

// The tap reads 700, and the form changes to 900 while permissions are checked. The order of 700
// needs no confirmation by itself, but it no longer matches the form, so 900 is shown and nothing
// is sent.
test('requires a confirmation when the form changes after the tap', async () => {
  const { desk, submit, unconfirmed, hooks, orders } = await open('buyer')
  desk.sum.value = '700'
  hooks.onPermissionCheck = () => void (desk.sum.value = '900')
  await submit()
  expect([await orders(), unconfirmed.value?.summary.sum.toFixed()]).toEqual([[], '900'])
})
