import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { usePage } from '@common/halves/half'
import { kept } from '@common/halves/kept'
import { keptInPages } from '@common/halves/keptInPages'
import { countIn, unitOfAccount } from '@common/trading/unitOfAccount'
import { type AmountUnit, knownUnit } from '@common/records/orders'
import { computed, type Ref } from 'vue'
import { showError } from '@common/asking/outcome'
import { readToken } from '../requests/session'
import { useDeviceSetting } from './deviceSetting'

/** What is asked before an order goes out, and how prices and quantities are shown. */
export function useTradeSettings() {
  const unit = useDeviceSetting({ setting: kept.contractUnit, answer: 'setUnitType' })
  const colouring = useDeviceSetting({ setting: kept.colouring, answer: 'setKlineSetup' })
  const orders = useDeviceSetting({
    setting: kept.confirmsOrders,
    copy: keptInPages.confirmsOrders,
    answer: 'setOrderConfirm',
  })
  const closings = useDeviceSetting({
    setting: kept.confirmsClosings,
    copy: keptInPages.confirmsClosings,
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
      const answer = await countIn(unitType)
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
    const told = await unitOfAccount()
    if (told && known === choices) unit.choose(knownUnit(told))
  }
  void catchUp()
  usePage().onReturn(() => void catchUp())

  return {
    confirmsOrders: choice(orders),
    confirmsClosings: choice(closings),
    colouring: choice(colouring),
    unit: unit.chosen,
    chooseUnit,
    isSaving: busy,
  }
}
