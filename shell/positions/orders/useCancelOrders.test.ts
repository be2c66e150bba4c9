/*
 * Runs the cancelling of orders against a fake exchange and counts or inspects the requests it
 * receives. The first test covers the question asked about hidden orders, the second the address
 * and body for each market.
 */
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import { startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import { expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import { useCancelOrders } from './useCancelOrders'

test('asks before it also cancels orders of hidden pairs', async () => {
  const { http } = testShell()
  http.onRequest = ({ answer }) => answer({ code: 0 })
  await useI18nStore().setLangCode('en_US')
  const page = async () => ({ default: { render: () => null } })
  await startScreen({ pages: { '/pages/exchange/components/trade/dialog': page, '/home': page }, tabs: [] })
  const { cancelAll } = useCancelOrders(
    () => 1,
    async () => {},
  )
  const [btc, eth] = ['1', '2'].map((orderId) => ({ orderId }) as SpotOrder) as [SpotOrder, SpotOrder]

  const cancelled = () => http.requests.filter(({ url }) => url.includes('/cancel'))
  // Not awaited yet, because cancelAll waits for the dialog. Closing it without an answer counts
  // as a refusal, so no request goes out.
  const finished = cancelAll([btc, eth], [btc])
  await vi.waitFor(() => expect(popups).toHaveLength(1))
  popups.at(-1)?.window.close()
  await finished
  expect(cancelled()).toHaveLength(0)

  // Without a second argument all orders count as shown, so nothing is asked. Both requests also
  // prove that the refusal left no order marked as pending.
  await cancelAll([btc, eth])
  expect(cancelled()).toHaveLength(2)
})

test('cancels each order in its own account', async () => {
  const { http } = testShell()
  await useI18nStore().setLangCode('en_US')
  http.onRequest = ({ answer }) => answer({ code: 0 })
  const { cancel } = useCancelOrders(
    () => 2,
    async () => {},
  )
  // The position model comes from the function given to useCancelOrders, not from the order.
  await cancel({ id: 5, entrustType: 'OPEN' } as unknown as ContractOrder)
  expect(http.last('/swap/order/cancel').body).toMatchObject({ entrustId: 5, positionModel: 2 })
  await cancel({ orderId: 'E7' } as SpotOrder)
  expect(http.last('/exchange/order/cancel').url).toContain('/cancel/E7?')
})
