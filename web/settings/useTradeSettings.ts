import { contracts } from '@common/backend/contracts'
import { isRecord, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import { useBusy } from '@common/asking/busy'
import { call, usePage } from '@common/halves/half'
import { kept } from '@common/halves/kept'
import { keptInPages } from '@common/halves/keptInPages'
import { type AmountUnit, knownUnit } from '@common/records/orders'
import { computed, type Ref } from 'vue'
import { dataOf, outcomeOf, tellRefusal } from '@common/asking/outcome'
import { readToken } from '../requests/session'
import { useDeviceSetting } from './deviceSetting'

/** How the exchange counts for this member: it says so with his holdings of any contract. */
async function unitOfAccount(): Promise<AmountUnit | undefined> {
  const terms = await call(markets.contractSymbolInfo, { symbol: 'BTC/USDT' })
  if (!isRecord(terms)) return undefined
  return (await dataOf(call(wallets.contractAssetsDetail, { contractCoinId: terms.id })))?.unitType
}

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
      const isTaken = async () => {
        const now = await unitOfAccount()
        return now && now === unitType
      }
      const answer = await outcomeOf(call(contracts.setUnit, { unitType }), isTaken)
      // A guest has no account that could mind.
      if (succeeded(answer) || !readToken()) return
      unit.choose(before)
      tellRefusal(answer)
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
