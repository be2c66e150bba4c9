/*
 * Provides the amount unit kept in a store, with its name for the coin of the current pair, and
 * lets the user change it in a popup. The stored unit is restored when the page shows.
 */
import { unitName } from '@common/orders/units'
import { baseCoinOf } from '@common/records/pairs'
import type { Pair } from '@common/records/markets'
import { usePage } from '@kit'
import { computed, type Ref } from 'vue'
import { useAmountUnitStore } from '../../positions/amountUnit'
import { useTexts } from '../../session/i18n'
import { openPopup } from '../../views/openPopup'
import { tradingPopups } from '../popups'

export function useAmountUnit(pair: Readonly<Ref<Pair>>) {
  const t = useTexts()
  const store = useAmountUnitStore()
  const unit = computed(() => store.unit)
  const coin = computed(() => baseCoinOf(pair.value))
  usePage().onShow(store.restore)

  return {
    unit,
    unitName: computed(() => unitName(unit.value, coin.value, t.value.cont)),
    async selectUnit(): Promise<void> {
      const newUnit = await openPopup(tradingPopups.unit, { type: unit.value, coin: coin.value })
      // No result, or the unit already in use, leaves the store alone.
      if (newUnit !== undefined && newUnit !== unit.value) await store.choose(newUnit)
    },
  }
}
