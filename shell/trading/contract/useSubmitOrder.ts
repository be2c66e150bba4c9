/*
 * Takes the order form from a press of a button to a finished request. submit marks the side as
 * pending and runs placeOrder, which snapshots the form, waits for changes before an opening
 * order, checks for problems and asks the user to confirm. send then calls the open or close
 * endpoint, and hands over to offerRemaining when the exchange reports a smaller volume that is
 * still possible; a confirmed remainder goes through send again. The snapshot taken at the start
 * is carried through all these steps, while the live form and contract are read again only to
 * detect a switch or to refresh the best price.
 */
import { useBusy } from '@common/async/busy'
import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { formatDecimal } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import { contractsToUnit, unitName } from '@common/orders/units'
import type { Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { interpolate } from '@common/texts'
import { routes } from '@common/routes'
import { pages, toast } from '@kit'
import { reactive } from 'vue'
import { formatContracts } from '../../positions/formatting'
import type { useContractAccount } from '../../positions/useContractAccount'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { promptGuard, openPopup } from '../../views/openPopup'
import { explain } from '../../views/dialog/confirm'
import { popups } from '../../views/popups'
import type { OrderInfo } from '../orderRows'
import { useOrderFlow } from '../useOrderFlow'
import { canHaveTpSl } from './draft'
import { type Field, type Problem, findProblem } from './problem'
import { createClosingOrder, createOpeningOrder, type Order, orderFingerprint } from './request'
import { createSummary } from './summary'
import type { useAmountUnit } from './useAmountUnit'
import type { ContractForm } from './useContractForm'
import type { useContractMarket } from './useContractMarket'
import type { useTrial } from './useTrial'

interface Dependencies {
  form: ContractForm
  contract: ReturnType<typeof useContractMarket>
  account: ReturnType<typeof useContractAccount>
  trial: ReturnType<typeof useTrial>
  amountUnit: ReturnType<typeof useAmountUnit>
  waitForChanges: () => Promise<boolean>
  focusField: (field: Field) => void
}

const exceedsLeverageCode = 10101

/** Only confirmed values are sent. */
export function useSubmitOrder({
  form,
  contract,
  account,
  trial,
  amountUnit,
  waitForChanges,
  focusField,
}: Dependencies) {
  const t = useTexts()
  const user = useUserStore()
  const { showProblem, confirmWithUser, finish } = useOrderFlow({
    market: 'contract',
    pair: () => contract.terms.value?.symbol,
    focusField,
    refresh: account.refresh,
  })
  /** Positions can be closed while an order to open one is pending. */
  const busy = { opens: useBusy(), closes: useBusy() }
  // Holds the side being placed for each action, so that an opening and a closing order can be
  // pending side by side without overwriting each other.
  const pendingSides = reactive<{ opens?: Side; closes?: Side }>({})

  const currentAction = () => (form.draft.isClosing ? 'closes' : 'opens')

  function submit(side: Side) {
    // Read once and kept, because the user may switch the form between opening and closing
    // meanwhile; the cleanup must clear the same slot that was set.
    const action = currentAction()
    return busy[action].run(async () => {
      pendingSides[action] = side
      // The slot is cleared on failure as well, otherwise the button's side would stay pending.
      await placeOrder(side).finally(() => (pendingSides[action] = undefined))
    })
  }

  async function placeOrder(side: Side): Promise<void> {
    // A copy, since the user may edit the form while the order is prepared.
    const draft = { ...form.draft }
    // The input, slippage choice, clear callback and unit are captured together with the draft,
    // before the first await, so that they all describe the same moment.
    const userInput = form.getUserInput()
    const hasSlippage = form.hasSlippage.value
    const clear = form.prepareClear()
    const unit = amountUnit.unit.value
    // Without a login nothing is prepared. An attempt to open is still reported before the login
    // page appears.
    if (!user.isLoggedIn) {
      if (!draft.isClosing) report(side)
      return pages.open(routes.auth.login())
    }
    const terms = contract.terms.value
    const isStillOpen = promptGuard()
    // Only opening orders wait. The guard was created before the wait, so it can tell afterwards
    // whether a prompt may still be shown; if not, the order is dropped silently.
    if (!draft.isClosing && !((await waitForChanges()) && isStillOpen())) return
    const context = form.context.value
    // The wait gives time to switch contract or unit. If the contract's id differs from the one
    // captured, or the context is still calculated in another unit than the captured one, the
    // amounts would not belong together, so nothing is sent.
    if (!terms || terms.id !== contract.terms.value?.id || context?.unit !== unit) return

    const summary = createSummary(draft, context)
    const problem = findProblem(side, draft, summary, context)
    // An unpaid trial ends here with a toast, before the attempt is reported. The problems below
    // are shown after the report, and a closed market takes precedence over them.
    if (problem?.is === 'unpaid') return toast(t.value.selectCouponOrder)
    if (!draft.isClosing) report(side)
    if (!contract.isOpen.value) return void explain({ text: t.value.openTradeTime })
    if (problem) return showProblem(problem, problemText(problem))

    const { isTrial } = context
    const unconfirmed: Order = {
      side,
      draft,
      userInput,
      values: summary[side],
      contract: terms,
      unit,
      leverage: context.leverage,
      positionModel: isTrial ? 2 : 1,
      hasSlippage,
      couponNo: isTrial ? account.couponNo.value : undefined,
    }
    // Closing orders pass false instead of order details. Whatever order comes back is the one
    // sent, not the unconfirmed one; no order means that nothing is sent.
    const order = await confirmWithUser(
      unconfirmed,
      !draft.isClosing && createOrderInfo(unconfirmed),
      !isTrial,
    )
    if (order) await send(order, clear)
  }

  function problemText(problem: Problem): string | undefined {
    if (problem.is === 'unclosable') return t.value.bunengdayukepingcansl
    if (problem.is === 'misplaced')
      return `${t.value[problem.target]}: ${problem.belongs === 'above' ? t.value.limitTPMax : t.value.limitTPMin}`
    // Joins an amount and its unit's name: a limit of 5 in contracts reads "5 Cont" in English.
    const withUnit = (amount: string, unit: AmountUnit) =>
      `${amount} ${unitName(unit, contract.terms.value?.coinSymbol ?? '', t.value.cont)}`
    if (problem.is === 'small') return t.value.minOrderNumberTip + withUnit(problem.limit, problem.unit)
    if (problem.is === 'uneven')
      return interpolate(t.value.amountStep, { step: withUnit(problem.step, problem.unit) })
    // Other problems have no text of their own here, and showProblem gets undefined for them.
    return undefined
  }

  async function send(order: Order, clear: () => void): Promise<void> {
    // The user may have moved to another contract while confirming, and the form's best price then
    // belongs to that one. In this case the order keeps the price it was confirmed with.
    const isStillSelected = () => order.contract.id === contract.terms.value?.id
    const currentOrder = isStillSelected() ? withBestPrice(order) : order
    // Made from the order before its best price is refreshed, so a price that moves between
    // confirmation and sending does not alter the fingerprint.
    const fingerprint = orderFingerprint(order)
    const response = await (order.draft.isClosing
      ? call({ ...contracts.close, fingerprint }, createClosingOrder(currentOrder))
      : call({ ...contracts.open, fingerprint }, createOpeningOrder(currentOrder)))
    // False for other codes, and 0 or NaN when no usable volume is returned. All of these are
    // falsy, so such a response goes on to finish like any other.
    const remaining = response.code === exceedsLeverageCode && Number(response.data?.remainVolume)
    if (remaining) return offerRemaining(order, remaining, clear)

    if (succeeded(response) && !order.draft.isClosing) account.markOrdered()
    // After a success the next coupon is chosen; after a failure the coupons are only reloaded.
    // Neither is awaited, so the result is shown without delay.
    if (order.positionModel === 2) void (succeeded(response) ? trial.useNext() : trial.load())
    const { contract: terms, unit, values } = order
    const closedText =
      order.draft.isClosing && formatContracts(values.contracts, { unit, ...terms }, t.value.cont)
    // For an opening order closedText is false and is filtered out, which leaves the message
    // without a trailing separator.
    await finish(response, [t.value.weituochenggong, closedText].filter(Boolean).join(' · '), clear)
  }

  // Converts the remaining contracts to the order's own unit at the order's price, and asks
  // whether to place that much instead. Any result but undefined counts as consent.
  async function offerRemaining(order: Order, remainVolume: number, clear: () => void): Promise<void> {
    const { shareNumber, coinSymbol } = order.contract
    const contractsLeft = createDecimal(remainVolume)
    const amount = contractsToUnit(contractsLeft, order.unit, { shareNumber, price: order.values.price })
    const isConfirmed =
      (await openPopup(popups.dialog, {
        type: 'level',
        maxCount: formatDecimal(amount, 18),
        unitType: order.unit,
        coinSymbol,
        eventName: 'confirm_level',
      })) !== undefined
    const values = { ...order.values, amount, contracts: contractsLeft }
    // Both amount and contracts are replaced, so the two stay consistent. The new request passes
    // through send, so a further excess response leads to a new offer.
    if (isConfirmed) await send({ ...order, values, isExact: true }, clear)
  }

  function withBestPrice(order: Order): Order {
    // False, undefined or an empty price leaves the order as it is. Otherwise a copy gets the
    // latest best price for its side, and the confirmed order itself is not modified.
    const bestPrice = order.draft.hasBestPrice && form.context.value?.bestPrice[order.side]
    return bestPrice ? { ...order, values: { ...order.values, price: createDecimal(bestPrice) } } : order
  }

  const report = (side: Side) =>
    useAnalysisStore().sendEvent({
      eventName: `swap_open_${side === 'BUY' ? 'buy' : 'sell'}`,
      params: {
        coin: contract.terms.value?.symbol ?? '',
        lendTime: form.context.value?.leverage ?? '',
        limitAmount: form.amount.value,
      },
    })

  return {
    submit,
    // Looks only at the action the form currently shows: a pending opening order for BUY does not
    // mark the BUY button once the form is switched to closing.
    isPlacing: (side: Side) => pendingSides[currentAction()] === side,
  }
}

/**
 * Flattens an order into the codes and texts that the confirmation's rows are built from. Decimals
 * become strings here, and TP/SL is switched on only if the draft both asks for it and can have
 * it.
 */
const createOrderInfo = ({ side, draft, values, ...order }: Order): OrderInfo => ({
  direction: side === 'BUY' ? 1 : 0,
  lendTime: order.leverage,
  symbol: order.contract.symbol,
  baseSymbol: order.contract.baseSymbol,
  coinSymbol: order.contract.coinSymbol,
  symbolPrice: values.price.toString(),
  triggerPrice: draft.triggerPrice,
  bbo: draft.hasBestPrice,
  contractType: draft.kind,
  limitAmount: values.amount?.toString(),
  contracts: values.contracts.toString(),
  unitType: order.unit,
  trailCouponNo: order.couponNo,
  switchLimitBtn: draft.hasTpSl && canHaveTpSl(draft),
  limitBuy: draft.takeProfit,
  limitSell: draft.stopLoss,
})
