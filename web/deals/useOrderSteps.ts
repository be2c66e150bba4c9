/*
 * Runs one step of an order and decides whether it worked from two sources: the response to the
 * request and the order as it is reloaded. A watcher turns a reached result into an answer that
 * races the request. After the race the order is refreshed, and a failed response may still be
 * overruled by what the order then shows.
 */
import { useBusy } from '@common/async/busy'
import { type CheckResult, showError, answerFromCheck } from '@common/async/outcome'
import type { AsyncData } from '@common/async/useAsyncData'
import { type Endpoint, type Envelope, succeeded } from '@common/backend/endpoint'
import { call, toast } from '@common/runtime/runtime'
import type { WebTextKey } from '@common/texts/web'
import { withTimeout } from '@common/time/delays'
import { watch } from 'vue'
import { useLanguage } from '../session/useLanguage'

const refreshTimeoutMs = 3000

export function useOrderSteps<Order>(order: Pick<AsyncData<Order>, 'data' | 'refresh'>) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()

  /**
   * Resolves with whether the order has reached the step's result, after showing `successText`. The order is reloaded
   * meanwhile and may show the result before a slow response arrives.
   */
  const runStep = <Fields extends object>(
    endpoint: Endpoint<Fields>,
    fields: Fields,
    hasReached: (now: Order, before: Order | undefined) => CheckResult,
    successText?: WebTextKey,
  ) =>
    run(async () => {
      // Kept from before the request, so that `hasReached` can tell a change from what was already
      // there.
      const before = order.data
      const checkOrder = (now: Order | undefined) => now && hasReached(now, before)
      let stop = () => {}
      const reachedOnScreen = new Promise<Envelope>((resolve) => {
        stop = watch(
          () => checkOrder(order.data),
          (result) => result && resolve(answerFromCheck(result)),
        )
      })
      const request: Promise<Envelope> = call(
        successText ? { ...endpoint, successText: t(successText) } : endpoint,
        fields,
      )
      let response = await Promise.race([request, reachedOnScreen])
      const refreshed = order.refresh()
      if (!succeeded(response)) {
        // Another phone may have taken this step before.
        await withTimeout(refreshTimeoutMs, refreshed)
        const result = checkOrder(order.data)
        // `true` overrules any failure; another truthy result replaces only a response that leaves
        // the outcome unknown.
        if (result === true || (result && response.isUnknown)) response = answerFromCheck(result)
      }
      if (succeeded(response)) {
        if (successText) toast(t(successText))
        // A good response isn't enough: the step ends once the order itself shows the result.
        await reachedOnScreen
      } else showError(response)
      // After a failed step the watcher would otherwise go on.
      stop()
      return succeeded(response)
    })

  return { busy, runStep }
}
