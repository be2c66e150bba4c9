/*
 * Loads one order with the decimals of its pair, keeps it fresh while it is open, and cancels it
 * on demand. The order is asked for first because its symbol is needed to find the decimals. Both
 * arrive together in `details`, so the screen never has an order without scales.
 */
import { contracts } from '@common/backend/contracts'
import { type Envelope, isBareRecord, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { orders } from '@common/backend/orders'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { cancelOrder } from '@common/trading/cancelling'
import { isContract, isOpen, type Order } from '@common/orders/order'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../../session/useLanguage'
import type { Scales } from './facts'

const refreshIntervalMs = 3000

interface OrderDetails {
  order: Order
  scales: Scales
}

export function useOrder(market: 'spot' | 'contract', id: string) {
  const { t } = useLanguage()
  let scales: Scales | undefined
  const details = useAsyncData(
    async (): Promise<Envelope<OrderDetails>> => {
      const order = await call(market === 'spot' ? orders.detail : contracts.detail, { id })
      // A detail comes bare, without an envelope. Anything else is passed on as the answer,
      // without data.
      if (!isBareRecord(order)) return { ...order, data: undefined }
      // Asked for once and kept, so the refreshes every three seconds ask for the order only.
      scales ??= await fetchScales(market, order)
      return { code: 0, data: { order, scales } }
    },
    undefined,
    { mayEnd: true },
  )
  // Undefined ends the refreshing once the order is no longer open.
  details.keepFresh(() => (details.data && isOpen(details.data.order) ? refreshIntervalMs : undefined))

  const { busy, run } = useBusy()
  const cancel = () =>
    run(async () => {
      const order = details.data?.order
      if (!order) return
      const response = await cancelOrder(order, isContract(order) && order.trialFeeFlag ? 2 : 1)
      if (succeeded(response)) toast(t('chexiaochenggong'))
      else showError(response)
      // Runs after a refusal too, since the order may have been filled or cancelled meanwhile.
      await details.refresh()
    })

  return { details, busy, cancel }
}

async function fetchScales(market: 'spot' | 'contract', order: Order): Promise<Scales> {
  const { symbol } = order
  const symbolInfo = await (market === 'spot'
    ? call(markets.spotSymbolInfo, { symbol })
    : call(markets.contractSymbolInfo, { symbol }))
  // Without an answer for the pair the order's own scales serve, and `useOrder` keeps them as
  // well.
  return isBareRecord(symbolInfo) ? symbolInfo : order
}
