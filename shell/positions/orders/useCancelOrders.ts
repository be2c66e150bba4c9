import { succeeded } from '@common/backend/endpoint'
import { cancelOrder } from '@common/trading/cancelling'
import { orderIdOf, type Order } from '@common/orders/order'
import type { PositionModel } from '@common/records/orders'
import { interpolate } from '@common/texts'
import { toast } from '@kit'
import { shallowReactive } from 'vue'
import { useTexts } from '../../session/i18n'
import { confirm } from '../../views/dialog/confirm'
import { showOutcome } from '@common/async/outcome'

/** Cancels open orders, one or all, and says how that went. */
export function useCancelOrders(
  model: () => PositionModel,
  /** Shows what is left. */
  reload: () => Promise<unknown>,
) {
  const t = useTexts()
  /** Those that the exchange has been asked to cancel, until the list knows of it. */
  const busy = shallowReactive(new Set<string>())

  async function cancel(list: readonly Order[], success: string): Promise<boolean> {
    const wanted = list.filter((order) => !busy.has(orderIdOf(order)))
    if (!wanted.length) return false
    for (const order of wanted) busy.add(orderIdOf(order))
    const answers = await Promise.all(wanted.map((order) => cancelOrder(order, model())))
    const failure = answers.findLast((answer) => !succeeded(answer))
    if (failure) showOutcome(failure)
    else toast(success)
    await reload()
    for (const order of wanted) busy.delete(orderIdOf(order))
    return !failure
  }

  return {
    isBusy: (order: Order) => busy.has(orderIdOf(order)),
    cancel: (order: Order) => cancel([order], t.value.chexiaochenggong),
    /** All means all: a trader who sees only some of them is told so before. */
    async cancelAll(list: readonly Order[], shown = list): Promise<void> {
      const hidesSome = shown.length < list.length
      if (hidesSome && !(await confirm({ text: interpolate(t.value.cancelsOthers, { count: list.length }) })))
        return
      await cancel(list, t.value.ordersCancelled)
    },
  }
}
