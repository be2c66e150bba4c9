import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { usePageVisibility } from '@common/runtime/runtime'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { viewStorage } from '@common/runtime/viewStorage'
import { saveContractUnit, readContractUnit } from '@common/trading/contractUnit'
import { type AmountUnit, parseUnit } from '@common/records/orders'
import { computed, type Ref } from 'vue'
import { showError } from '@common/async/outcome'
import { readToken } from '../requests/session'
import { useDeviceSetting } from './deviceSetting'

export function useTradeSettings() {
  const unit = useDeviceSetting({ setting: deviceStorage.contractUnit, pageFunction: 'setUnitType' })
  const priceColours = useDeviceSetting({ setting: deviceStorage.colouring, pageFunction: 'setKlineSetup' })
  const orders = useDeviceSetting({
    setting: deviceStorage.confirmsOrders,
    copy: viewStorage.confirmsOrders,
    pageFunction: 'setOrderConfirm',
  })
  const closings = useDeviceSetting({
    setting: deviceStorage.confirmsClosings,
    copy: viewStorage.confirmsClosings,
    pageFunction: 'setMarketPing',
  })
  const { busy, run } = useBusy()

  const toModel = <Value>({ chosen, choose }: { chosen: Readonly<Ref<Value>>; choose(value: Value): void }) =>
    computed({ get: () => chosen.value, set: choose })

  /** Also saves the unit in the account. If that is refused, the previous unit is restored. */
  let changeCount = 0
  const chooseUnit = (unitType: AmountUnit) =>
    run(async () => {
      changeCount++
      const previous = unit.chosen.value
      unit.choose(unitType)
      const response = await saveContractUnit(unitType)
      // Guests have no account to save it in.
      if (succeeded(response) || !readToken()) return
      unit.choose(previous)
      showError(response)
      if (response.isUnknown) await loadUnit()
    })

  /** The unit may have been changed on another phone. */
  async function loadUnit(): Promise<void> {
    if (!readToken()) return
    const startCount = changeCount
    const saved = await readContractUnit()
    if (saved && startCount === changeCount) unit.choose(parseUnit(saved))
  }
  void loadUnit()
  usePageVisibility().onReturn(() => void loadUnit())

  return {
    confirmsOrders: toModel(orders),
    confirmsClosings: toModel(closings),
    colouring: toModel(priceColours),
    unit: unit.chosen,
    chooseUnit,
    isSaving: busy,
  }
}
