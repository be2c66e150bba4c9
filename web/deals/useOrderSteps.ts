import { useBusy } from '@common/asking/busy'
import { type Reached, showError, toldBy } from '@common/asking/outcome'
import type { FirstLoad } from '@common/asking/useFirstLoad'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { toast } from '@common/halves/half'
import type { WebTextKey } from '@common/texts/web'
import { watch } from 'vue'
import { useLanguage } from '../session/useLanguage'

/**
 * The steps of an order between people, one at a time, each until the screen shows it: `const { busy, take } =
 * useOrderSteps(order, ask)`. `order` is what the screen shows.
 */
export function useOrderSteps<Order>(order: Pick<FirstLoad<Order>, 'data' | 'renew'>) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()

  /**
   * Answers whether the order has got where the step leads; then `said` says so. A lost answer is looked up; one that is
   * only late is overtaken by the order itself, which is asked for meanwhile.
   */
  const take = (
    step: () => Promise<Envelope>,
    hasReached: (now: Order, before: Order | undefined) => Reached,
    said?: WebTextKey,
  ) =>
    run(async () => {
      const before = order.data
      const reached = (now: Order | undefined) => now && hasReached(now, before)
      let stop = () => {}
      const shown = new Promise<Envelope>((resolve) => {
        stop = watch(
          () => reached(order.data),
          (found) => found && resolve(toldBy(found)),
        )
      })
      let answer = await Promise.race([step(), shown])
      const renewed = order.renew()
      if (answer.isUnknown) {
        await renewed
        const found = reached(order.data)
        if (found) answer = toldBy(found)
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
