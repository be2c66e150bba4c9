/*
 * Cancels one order or a whole list, reports the outcome and reloads the list. The set of pending
 * ids is shared by both ways and by isBusy, so an order that is already being cancelled is
 * skipped.
 */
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

export function useCancelOrders(model: () => PositionModel, reload: () => Promise<unknown>) {
  const t = useTexts()
  const pendingIds = shallowReactive(new Set<string>())

  // False if every order was pending already or if at least one cancellation failed.
  async function cancel(list: readonly Order[], success: string): Promise<boolean> {
    const newOrders = list.filter((order) => !pendingIds.has(orderIdOf(order)))
    if (!newOrders.length) return false
    // Marked before the first await, so a second tap finds the ids and sends nothing.
    for (const order of newOrders) pendingIds.add(orderIdOf(order))
    const responses = await Promise.all(newOrders.map((order) => cancelOrder(order, model())))
    // Several failures give one message, that of the last one in the list. A single failure also
    // suppresses the success message, though other orders may be cancelled.
    const failure = responses.findLast((response) => !succeeded(response))
    if (failure) showOutcome(failure)
    else toast(success)
    await reload()
    // Released only after the reload, so orders stay busy while the old list is still shown.
    for (const order of newOrders) pendingIds.delete(orderIdOf(order))
    return !failure
  }

  return {
    isBusy: (order: Order) => pendingIds.has(orderIdOf(order)),
    cancel: (order: Order) => cancel([order], t.value.chexiaochenggong),
    /** Asks first if a filter hides some of the orders, because they are cancelled as well. */
    async cancelAll(list: readonly Order[], shown = list): Promise<void> {
      const hidesSome = shown.length < list.length
      if (hidesSome && !(await confirm({ text: interpolate(t.value.cancelsOthers, { count: list.length }) })))
        return
      await cancel(list, t.value.ordersCancelled)
    },
  }
}
