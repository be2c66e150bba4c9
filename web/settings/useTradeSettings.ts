import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call } from '@common/halves/half'
import type { AmountUnit } from '@common/records/orders'
import { computed } from 'vue'
import { tellRefusal } from '@common/asking/outcome'
import { readToken } from '../requests/session'
import { useDeviceSetting } from './deviceSetting'

/** Nobody has switched it off yet, or it is any number but 0. */
export const isOn = (stored: string): boolean => stored === '' || Boolean(Number(stored))

/** 1 contracts, 2 coin, 3 USDT. */
export const unitOf = (stored: string): AmountUnit =>
  ([2, 3] as const).find((unit) => unit === Number(stored)) ?? 1

/** 1: what rises is green; 2: it is red. */
export const colouringOf = (stored: string): 1 | 2 => (stored === '' || Number(stored) === 1 ? 1 : 2)

/** What is asked before an order goes out, and how prices and quantities are shown. */
export function useTradeSettings() {
  const unit = useDeviceSetting({ key: 'swap_unitType', copy: 'swap_unitType', answer: 'setUnitType' })
  const colouring = useDeviceSetting({
    key: 'swap_kline_setup',
    copy: 'swap_kline_setup',
    answer: 'setKlineSetup',
  })
  const orders = useDeviceSetting({
    key: 'quon_confirm_order',
    copy: 'order_confirm',
    answer: 'setOrderConfirm',
  })
  const closings = useDeviceSetting({
    key: 'quon_confirm_ping',
    copy: 'shi_jia_quan_ping_confirm',
    answer: 'setMarketPing',
  })
  const { busy, run } = useBusy()

  const confirmation = ({ stored, store }: typeof orders) =>
    computed({ get: () => isOn(stored.value), set: (isWanted) => store(isWanted ? '1' : '0') })

  /** The account keeps the unit as well. One that it refuses goes back to what it was. */
  const chooseUnit = (unitType: AmountUnit) =>
    run(async () => {
      const before = unit.stored.value
      unit.store(String(unitType))
      const answer = await call(contracts.setUnit, { unitType })
      // A guest has no account that could mind.
      if (succeeded(answer) || !readToken()) return
      unit.store(before)
      tellRefusal(answer)
    })

  return {
    confirmsOrders: confirmation(orders),
    confirmsClosings: confirmation(closings),
    colouring: computed({
      get: () => colouringOf(colouring.stored.value),
      set: (choice) => colouring.store(String(choice)),
    }),
    unit: computed(() => unitOf(unit.stored.value)),
    chooseUnit,
    isSaving: busy,
  }
}
