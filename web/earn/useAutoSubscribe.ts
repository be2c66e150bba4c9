import { earn } from '@common/backend/earn'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call } from '@common/runtime/runtime'
import { computed, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'

/** Changes after the exchange has confirmed it. `refresh` reloads the holding if that failed or is unknown. */
export function useAutoSubscribe(refresh?: () => Promise<unknown>) {
  const orderNo = shallowRef('')
  const isOn = shallowRef(false)
  const { busy, run } = useBusy()

  const change = (isAuto: boolean) =>
    run(async () => {
      const response = await call(earn.setAutoSubscribe, { orderNo: orderNo.value, isAuto })
      if (succeeded(response)) {
        isOn.value = isAuto
        return
      }
      showError(response)
      await refresh?.()
    })

  return {
    busy,
    isOn: computed({ get: () => isOn.value, set: (isAuto) => void change(isAuto) }),
    setHolding(holding = '', isAuto = false): void {
      orderNo.value = holding
      isOn.value = isAuto
    },
  }
}
