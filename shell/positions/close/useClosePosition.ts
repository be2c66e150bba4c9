/*
 * Holds the state of the close sheet and sends its order. The draft, the market switch and the
 * limit price are the only inputs; size, PnL and problem are computed from them and from the
 * sheet's position. Confirming stops at the first problem, fixes the order, asks for a coupon and
 * then sends it.
 */
import { unitName } from '@common/orders/units'
import { contracts } from '@common/backend/contracts'
import { bus, toast } from '@kit'
import { computed, reactive, shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { chooseCoupon } from '../../views/chooseCoupon'
import { formatContracts } from '../formatting'
import type { PositionEntry } from '../position'
import { usePositionSheet } from '../usePositionSheet'
import { closingOf, pnlAt, findSizeProblem, formatSizeProblem } from './closing'

export function useClosePosition(opened: PositionEntry) {
  const t = useTexts()
  const sheet = usePositionSheet(opened)
  const { unitType, isTrail, positionModel, contractCoinId, direction } = opened

  // Either the amount or the percentage applies, and the setters below clear the other one. Trail
  // positions start at 100%.
  const draft = reactive({ amount: '', percent: isTrail ? 100 : 0 })
  const isAtMarket = shallowRef(false)
  const limitPrice = shallowRef('')

  const closing = computed(() => {
    // Read inside the computed, so that a change of the sheet's position is taken into account,
    // while the unit stays the one the sheet was opened with.
    const { avaPosition, openPrice, shareNumber } = sheet.position
    return closingOf(draft, { contracts: avaPosition, openPrice, shareNumber }, unitType)
  })
  const price = computed(() => (isAtMarket.value ? sheet.markPrice : limitPrice.value))
  const amountProblem = computed(() => findSizeProblem(closing.value, unitType, opened))
  const pnl = computed(() => {
    if (price.value === undefined || amountProblem.value?.is === 'large') return undefined
    // An empty or zero price gives 0; a missing mark price or too large an amount gives no PnL at
    // all.
    return Number(price.value) ? pnlAt(price.value, closing.value.contracts, sheet.position).toString() : '0'
  })
  const unit = computed(() => unitName(unitType, opened.coinSymbol, t.value.cont))

  // The order decides what the user reads: nothing to close, then no price, then the size.
  const problem = computed(() => {
    if (closing.value.maxAmount.isZero()) return t.value.bunengdayukepingcansl
    if (!isAtMarket.value && !Number(limitPrice.value)) return t.value.shrmairjiage
    return amountProblem.value && formatSizeProblem(amountProblem.value, t.value, unit.value)
  })

  const amountText = computed({
    // With a percentage the field shows the amount after rounding to whole contracts; otherwise
    // exactly what was typed.
    get: () => (draft.percent ? (closing.value.amount?.toString() ?? '') : draft.amount),
    set: (amount) => Object.assign(draft, { amount, percent: 0 }),
  })
  const percent = computed({
    get: () => draft.percent,
    set: (percent) => Object.assign(draft, { amount: '', percent }),
  })
  const limitText = computed({
    get: () => (isAtMarket.value ? '' : limitPrice.value),
    set(text) {
      limitPrice.value = text
      // Typing a price leaves market mode, but clearing the field doesn't.
      if (text) isAtMarket.value = false
    },
  })

  const confirm = () =>
    sheet.run(async () => {
      if (problem.value) return toast(problem.value)
      // Built before the coupon popup, so typing on while it loads can't change what was
      // confirmed. The draft is copied into the fingerprint for the same reason.
      const order = {
        type: isAtMarket.value ? 0 : 1,
        entrustPrice: isAtMarket.value ? 0 : limitPrice.value,
        contractCoinId,
        positionModel,
        direction: direction === 'BUY' ? 1 : 0,
        volume: closing.value.contracts.toString(),
      } as const
      // The coupon and the remaining position may differ when the same order is sent again.
      const fingerprint = [
        contractCoinId,
        positionModel,
        direction,
        order.entrustPrice,
        unitType,
        { ...draft },
      ]
      // Also fixed now, so the success message names the size that was sent.
      const closedText = formatContracts(closing.value.contracts, { unit: unitType, ...opened }, t.value.cont)
      const coupon = isTrail ? {} : await chooseCoupon('contract', 'selectSwapPingCoupon')
      // Closing the sheet cancels the order.
      if (!coupon || !sheet.isOpen) return
      const success = `${order.type === 0 ? t.value.one_closeSuc : t.value.weituochenggong} · ${closedText}`
      // Others are told only after the order went through.
      if (await sheet.send(call({ ...contracts.close, fingerprint }, { ...order, ...coupon }), success))
        bus.emit('quon_check_positonModel', isTrail)
    })

  return {
    sheet,
    isAtMarket,
    amountText,
    percent,
    limitText,
    closing,
    pnl,
    unit,
    amountProblem,
    problem,
    confirm,
  }
}
