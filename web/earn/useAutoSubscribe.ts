import { earn } from '@common/backend/earn'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call } from '@common/halves/half'
import { computed, shallowRef } from 'vue'
import { outcomeOf, tellRefusal } from '@common/asking/outcome'

/**
 * The switch of a holding. It moves once the exchange has moved it; when its answer is lost, `look` finds out how it
 * stands.
 */
export function useAutoSubscribe(look: () => Promise<boolean | undefined> = async () => undefined) {
  const orderNo = shallowRef('')
  const isOn = shallowRef(false)
  const { busy, run } = useBusy()

  const change = (isAuto: boolean) =>
    run(async () => {
      const answer = await outcomeOf(
        call(earn.setAutoSubscribe, { orderNo: orderNo.value, isAuto }),
        async () => {
          const isOnNow = await look()
          return isOnNow === undefined ? undefined : isOnNow === isAuto
        },
      )
      if (succeeded(answer)) isOn.value = isAuto
      else tellRefusal(answer)
    })

  return {
    busy,
    isOn: computed({ get: () => isOn.value, set: (isAuto) => void change(isAuto) }),
    /** Tells which holding it belongs to, and how it stands. */
    take(holding = '', isAuto = false): void {
      orderNo.value = holding
      isOn.value = isAuto
    },
  }
}
