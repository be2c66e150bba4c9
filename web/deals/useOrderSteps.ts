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
  const runStep = <Fields extends object>(
    endpoint: Endpoint<Fields>,
    fields: Fields,
    hasReached: (now: Order, before: Order | undefined) => CheckResult,
    successText?: WebTextKey,
  ) =>
    run(async () => {
      const before = order.data
      const checkOrder = (now: Order | undefined) => now && hasReached(now, before)
      let stop = () => {}
      const reachedOnScreen = new Promise<Envelope>((resolve) => {
        stop = watch(
          () => checkOrder(order.data),
          (result) => result && resolve(answerFromCheck(result)),
        )
      })
      const step: Promise<Envelope> = call(
        successText ? { ...endpoint, successText: t(successText) } : endpoint,
        fields,
      )
      let answer = await Promise.race([step, reachedOnScreen])
      const renewed = order.renew()
      if (!succeeded(answer)) {
        // Another phone may have taken the step before.
        await within(renewalTimeoutMs, renewed)
        const result = checkOrder(order.data)
        if (result === true || (result && answer.isUnknown)) answer = answerFromCheck(result)
      }
      if (succeeded(answer)) {
        if (successText) toast(t(successText))
        await reachedOnScreen
      } else showError(answer)
      stop()
      return succeeded(answer)
    })

  return { busy, runStep }
}
