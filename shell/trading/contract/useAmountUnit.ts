import { contracts } from '@common/backend/contracts'
import type { Pair } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { bus, phone, usePage } from '@kit'
import { computed, type Ref, shallowRef } from 'vue'
import { coinOf } from '../../markets/pairs'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { askPopup } from '../../views/askPopup'
import { tellOutcome } from '../../views/outcome'

const unitOf = (value: unknown): AmountUnit => {
  const unit = Number(value)
  return unit === 2 || unit === 3 ? unit : 1
}
const stored = () => unitOf(phone.storage.get('swap_unitType'))

/** What amounts of contracts are counted in. Members keep their choice, guests only as long as the tab lives. */
export function useAmountUnit(pair: Readonly<Ref<Pair>>) {
  const t = useTexts()
  const user = useUserStore()
  const unit = shallowRef(stored())
  usePage().onShow(() => {
    if (user.isLoggedIn) unit.value = stored()
  })

  async function change(next: AmountUnit): Promise<void> {
    if (next === unit.value) return
    if (user.isLoggedIn) {
      const answer = await call(contracts.setUnit, { unitType: next })
      if (answer.code !== 0) return void tellOutcome(answer)
      phone.storage.set('swap_unitType', next)
    }
    unit.value = next
  }
  bus.on('changeUnitType', ({ type }) => void change(unitOf(type)))

  const coin = computed(() => coinOf(pair.value))

  return {
    unit,
    unitName: computed(() => ({ 1: t.value.cont, 2: coin.value, 3: 'USDT' })[unit.value]),
    async choose(): Promise<void> {
      const next = await askPopup<AmountUnit>('/pages/exchange/components/trade/unit-swtich', {
        type: unit.value,
        coin: coin.value,
        eventName: 'selectUnitChange',
      })
      if (next) await change(unitOf(next))
    },
  }
}
