import { contracts } from '@common/backend/contracts'
import { isRecord } from '@common/backend/endpoint'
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
import { marginChange, partOf, shareOf } from './margin'

/** Margin that is added to a position, or taken from it. */
export function useMarginChange(opened: PositionEntry) {
  const t = useTexts()
  const holdings = usePositionStore()
  const sheet = usePositionSheet(opened)

  const way = shallowRef<'add' | 'take'>('add')
  const amount = shallowRef('')
  // What a trader wants to add he doesn't want to take.
  watch(way, () => (amount.value = ''))

  /** The estimate waits for it. */
  const closeFee = shallowRef<DecimalValue>()
  void call(markets.contractSymbolInfo, { symbol: opened.symbol }).then((terms) => {
    if (isRecord(terms)) closeFee.value = terms.closeFee
  })

  const change = computed(() =>
    marginChange({ adds: way.value === 'add', amount: amount.value }, sheet.position, {
      balance: holdings.account()?.balance ?? 0,
      closeFee: closeFee.value,
    }),
  )
  const percent = computed({
    get: () => shareOf(amount.value, change.value.most),
    set: (share) => (amount.value = partOf(change.value.most, share)),
  })

  const most = computed(() => ({
    name: way.value === 'add' ? t.value.maxAddMargin : t.value.maxReduceMargin,
    value: `${formatDecimal(change.value.most, 4)} ${opened.baseSymbol}`,
  }))
  const isTooMuch = computed(() => change.value.amount?.greaterThan(change.value.most) ?? false)
  /** The first thing that is in the way, in words. */
  const problem = computed(() => {
    if (!change.value.amount?.greaterThan(0)) return t.value.qtxshul
    return isTooMuch.value ? `${most.value.name}: ${most.value.value}` : undefined
  })

  const confirm = () =>
    sheet.run(async () => {
      if (problem.value) return toast(problem.value)
      const answer = call(contracts.adjustMargin, {
        contractCoinId: opened.contractCoinId,
        direction: opened.direction,
        positionModel: opened.positionModel,
        principal: amount.value,
        type: way.value === 'add' ? 0 : 1,
      })
      await sheet.send(answer, t.value.shezhichenggong)
    })

  return { sheet, way, amount, percent, change, most, isTooMuch, problem, confirm }
}
