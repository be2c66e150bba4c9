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

/** What is asked before an order goes out, and how prices and quantities are shown. */
export function useTradeSettings() {
  const unit = useDeviceSetting({ setting: deviceStorage.contractUnit, answer: 'setUnitType' })
  const colouring = useDeviceSetting({ setting: deviceStorage.colouring, answer: 'setKlineSetup' })
  const orders = useDeviceSetting({
    setting: deviceStorage.confirmsOrders,
    copy: viewStorage.confirmsOrders,
    answer: 'setOrderConfirm',
  })
  const closings = useDeviceSetting({
    setting: deviceStorage.confirmsClosings,
    copy: viewStorage.confirmsClosings,
    answer: 'setMarketPing',
  })
  const { busy, run } = useBusy()

  const choice = <Value>({ chosen, choose }: { chosen: Readonly<Ref<Value>>; choose(value: Value): void }) =>
    computed({ get: () => chosen.value, set: choose })

  /** The account keeps the unit as well. One that it refuses goes back to what it was. */
  let choices = 0
  const chooseUnit = (unitType: AmountUnit) =>
    run(async () => {
      choices++
      const before = unit.chosen.value
      unit.choose(unitType)
      const answer = await saveContractUnit(unitType)
      // A guest has no account that could mind.
      if (succeeded(answer) || !readToken()) return
      unit.choose(before)
      showError(answer)
      if (answer.isUnknown) await catchUp()
    })

  /** A phone that the member has just logged in on doesn't know it, and he may have changed it on another. */
  async function catchUp(): Promise<void> {
    if (!readToken()) return
    const known = choices
    const told = await readContractUnit()
    if (told && known === choices) unit.choose(parseUnit(told))
  }
  void catchUp()
  usePageVisibility().onReturn(() => void catchUp())

  return {
    confirmsOrders: choice(orders),
    confirmsClosings: choice(closings),
    colouring: choice(colouring),
    unit: unit.chosen,
    chooseUnit,
    isSaving: busy,
  }
}
