import { useBusy } from '@common/async/busy'
import { type CheckResult, showError, answerFromCheck } from '@common/async/outcome'
import type { AsyncData } from '@common/async/useAsyncData'
import { type Endpoint, type Envelope, succeeded } from '@common/backend/endpoint'
import { call, toast } from '@common/runtime/runtime'
import type { WebTextKey } from '@common/texts/web'
import { within } from '@common/time/pauses'
import { watch } from 'vue'
import { useLanguage } from '../session/useLanguage'

const renewalTimeoutMs = 3000

/**
 * The steps of an order, one at a time, each until the screen shows it: `const { busy, take } = useOrderSteps(order)`.
 * `order` is what the screen shows.
 */
export function useOrderSteps<Order>(order: Pick<AsyncData<Order>, 'data' | 'renew'>) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()

  /**
   * Resolves to whether the order has got where the step leads; `said` is shown then. The screen fetches the order
   * meanwhile, which may show it before a slow response does.
   */
  const take = <Fields extends object>(
    endpoint: Endpoint<Fields>,
    fields: Fields,
    hasReached: (now: Order, before: Order | undefined) => CheckResult,
    said?: WebTextKey,
  ) =>
    run(async () => {
      const before = order.data
      const reached = (now: Order | undefined) => now && hasReached(now, before)
      let stop = () => {}
      const shown = new Promise<Envelope>((resolve) => {
        stop = watch(
          () => reached(order.data),
          (found) => found && resolve(answerFromCheck(found)),
        )
      })
      const step: Promise<Envelope> = call(said ? { ...endpoint, successText: t(said) } : endpoint, fields)
      let answer = await Promise.race([step, shown])
      const renewed = order.renew()
      if (!succeeded(answer)) {
        // Another phone may have taken the step before.
        await within(renewalTimeoutMs, renewed)
        const found = reached(order.data)
        if (found === true || (found && answer.isUnknown)) answer = answerFromCheck(found)
      }
      if (succeeded(answer)) {
        if (said) toast(t(said))
        await shown
      } else showError(answer)
      stop()
      return succeeded(answer)
    })

  return { busy, take }
}
