/*
 * Adds margin to an opened position or takes some out. The mode and the typed amount feed change,
 * which also follows the position, the account balance and the closing fee; the percentage, the
 * limit row and the problem text are all derived from it. Confirming checks the problem text first
 * and only then sends the request through the sheet.
 */
import { contracts } from '@common/backend/contracts'
import { isBareRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { formatDecimal } from '@common/numbers'
import type { DecimalValue } from '@common/records/wallets'
import { toast } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { usePositionStore } from '../positionStore'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'
import { marginChange, amountAt, percentOf } from './margin'

export function useMarginChange(opened: PositionEntry) {
  const t = useTexts()
  const positionStore = usePositionStore()
  const sheet = usePositionSheet(opened)

  const mode = shallowRef<'add' | 'remove'>('add')
  const amount = shallowRef('')
  // The limit depends on the mode, so an amount typed for one direction isn't carried over to the
  // other.
  watch(mode, () => (amount.value = ''))

  const closeFee = shallowRef<DecimalValue>()
  // The fee stays undefined until the answer arrives, or for good if the answer isn't a bare
  // record. Since it is a ref, the change is worked out again once it is set.
  void call(markets.contractSymbolInfo, { symbol: opened.symbol }).then((contract) => {
    if (isBareRecord(contract)) closeFee.value = contract.closeFee
  })

  const change = computed(() =>
    marginChange({ isAdding: mode.value === 'add', amount: amount.value }, sheet.position, {
      balance: positionStore.account()?.balance ?? 0,
      closeFee: closeFee.value,
    }),
  )
  // Holds no value of its own: setting a percentage writes the amount, and reading it derives it
  // from the amount, so typing and sliding can't disagree.
  const percent = computed({
    get: () => percentOf(amount.value, change.value.max),
    set: (value) => (amount.value = amountAt(change.value.max, value)),
  })

  const maxRow = computed(() => ({
    name: mode.value === 'add' ? t.value.maxAddMargin : t.value.maxReduceMargin,
    value: `${formatDecimal(change.value.max, 4)} ${opened.baseSymbol}`,
  }))
  // The limit itself is allowed: with a maximum of 12.5, 12.5 passes and 12.6 doesn't.
  const isTooLarge = computed(() => change.value.amount?.greaterThan(change.value.max) ?? false)
  // Undefined means the amount can be sent. A missing, zero or negative amount gives the first
  // text, one above the limit names the limit.
  const problem = computed(() => {
    if (!change.value.amount?.greaterThan(0)) return t.value.qtxshul
    return isTooLarge.value ? `${maxRow.value.name}: ${maxRow.value.value}` : undefined
  })

  const confirm = () =>
    sheet.run(async () => {
      if (problem.value) return toast(problem.value)
      const request = {
        contractCoinId: opened.contractCoinId,
        direction: opened.direction,
        positionModel: opened.positionModel,
        principal: amount.value,
        type: mode.value === 'add' ? 0 : 1,
      } as const
      await sheet.send(call(contracts.adjustMargin, request), t.value.shezhichenggong)
    })

  return { sheet, mode, amount, percent, change, maxRow, isTooLarge, problem, confirm }
}
