import { contracts } from '@common/backend/contracts'
import { type Envelope, isRecord, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { orders } from '@common/backend/orders'
import { useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { isContract, type Order } from '@common/orders/order'
import { tellRefusal } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useLanguage } from '../../session/useLanguage'
import type { Scales } from './facts'

interface Known {
  order: Order
  scales: Scales
}

/** An order of the member, which he can cancel while it is open. */
export function useOrder(market: 'spot' | 'contract', id: string) {
  const { t } = useLanguage()
  const known = useFirstLoad(() => askForOrder(market, id))

  const { busy, run } = useBusy()
  const cancel = () =>
    run(async () => {
      const order = known.data?.order
      if (!order) return
      const answer = await (isContract(order)
        ? call(contracts.cancel, { entrustId: order.id, positionModel: order.trialFeeFlag ? 2 : 1 })
        : call(orders.cancel, { orderId: order.orderId }))
      if (succeeded(answer)) toast(t('chexiaochenggong'))
      else if (answer.isLost) toast(t('outcomeUnknown'))
      else tellRefusal(answer)
      await known.renew()
    })

  return { known, busy, cancel }
}

async function askForOrder(market: 'spot' | 'contract', id: string): Promise<Envelope<Known>> {
  const isSpot = market === 'spot'
  const order = await (isSpot ? call(orders.detail, { id }) : call(contracts.detail, { id }))
  if (!isRecord(order)) return { ...order, data: undefined }
  const { symbol } = order
  const terms = await (isSpot
    ? call(markets.spotSymbolInfo, { symbol })
    : call(markets.contractSymbolInfo, { symbol }))
  return { code: 0, data: { order, scales: isRecord(terms) ? terms : order } }
}
