/*
 * Takes an opening or closing order from the tap to the exchange's answer. The entry is copied at
 * the tap, then checked against the current situation, confirmed if wanted, given a coupon and
 * sent, and the order can end at several of these steps. Because the form, contract and member can
 * change during the waits, the code compares them with what it remembered before it goes on. A
 * refusal for leverage can lead back to sending with a smaller amount, and the account is
 * refreshed after the final answer.
 */
import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { figure } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import { inUnit } from '@common/orders/units'
import type { Side } from '@common/records/markets'
import { fill } from '@common/texts'
import { ways } from '@common/ways'
import { idleTime, pages, toast } from '@kit'
import { reactive } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { setConfirmation } from '../../session/preferences'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { askedHere, askPopup } from '../../views/askPopup'
import { explain } from '../../views/dialog/confirm'
import { askForCoupons, offerCoupon } from '../../views/offerCoupon'
import { tellOutcome } from '@common/asking/outcome'
import { popups } from '../../views/popups'
import { tradingPopups } from '../popups'
import { takesTargets } from './entry'
import { type Problem, problemWith } from './problem'
import { closingOrder, openingOrder, type Order } from './request'
import { summaryOf } from './summary'
import type { useAmountUnit } from './useAmountUnit'
import type { ContractForm } from './useContractForm'
import type { useContractMarket } from './useContractMarket'
import type { useTrial } from './useTrial'

type Field = Extract<Problem, { is: 'missing' }>['field']

interface Surroundings {
  form: ContractForm
  contract: ReturnType<typeof useContractMarket>
  account: ReturnType<typeof useContractAccount>
  trial: ReturnType<typeof useTrial>
  amountUnit: ReturnType<typeof useAmountUnit>
  /** Waits until leverage and margin mode are what the member has chosen. */
  settled: () => Promise<boolean>
  /** Shows somebody the field that he has left empty. */
  pointAt: (field: Field) => void
}

const largerThanLeverage = 10101

/** From the tap on "buy" or "sell" to what the exchange says. What was confirmed is what is sent, and only once. */
export function usePlacement({ form, contract, account, trial, amountUnit, settled, pointAt }: Surroundings) {
  const { unitName } = amountUnit
  const t = useTexts()
  const root = useRootStore()
  const user = useUserStore()
  /** Nobody waits for an order that opens something before he can get out. */
  const busy = { opens: useBusy(), closes: useBusy() }
  /** The sides whose orders are under way. */
  const placing = reactive<{ opens?: Side; closes?: Side }>({})

  const does = () => (form.entry.closes ? 'closes' : 'opens')

  function place(side: Side) {
    // Kept for the whole run, as the form may switch between opening and closing before the order
    // ends; the same entry of placing must be cleared.
    const what = does()
    return busy[what].run(async () => {
      placing[what] = side
      await take(side).finally(() => (placing[what] = undefined))
    })
  }

  async function take(side: Side): Promise<void> {
    // As it was tapped: somebody may go on typing before all is known that it takes.
    const entry = { ...form.entry }
    const closesAbout = form.closesAbout.value
    const clear = form.clearing()
    const unit = amountUnit.unit.value
    if (!user.isLoggedIn) {
      if (!entry.closes) report(side)
      return pages.open(ways.entrance.login())
    }
    const terms = contract.terms.value
    const isWanted = askedHere()
    // Only opening orders wait for leverage and margin mode. A change that wasn't accepted, or
    // isWanted turning false during the wait, ends the order without a message.
    if (!entry.closes && !((await settled()) && isWanted())) return
    // Read after the wait, so that it can hold the new leverage. The check below drops the order
    // if the contract was switched or the situation is in another unit than at the tap.
    const situation = form.situation.value
    if (!terms || terms.id !== contract.terms.value?.id || situation?.unit !== unit) return

    const summary = summaryOf(entry, situation)
    const problem = problemWith(side, entry, summary, situation)
    // Handled before the event is reported, which is why tell() has no branch for it.
    if (problem?.is === 'unpaid') return toast(t.value.selectCouponOrder)
    if (!entry.closes) report(side)
    if (!contract.isOpen.value) return void explain({ text: t.value.openTradeTime })
    if (problem) return tell(problem)

    const member = user.quonUserInfo.id
    // From here on the order carries its own values; later changes of price, leverage or unit in
    // the form don't reach it, except for the best price that send() looks up.
    const order: Order = {
      side,
      entry,
      outcome: summary[side],
      contract: terms,
      unit,
      leverage: situation.leverage,
      positionModel: situation.isTrial ? 2 : 1,
      closesAbout,
      couponNo: situation.isTrial ? account.couponNo.value : undefined,
    }
    const confirmed = !entry.closes && root.confirmOrder && confirm(order)
    // After the picture of the confirmation, and before its answer.
    const coupons = situation.isTrial ? undefined : idleTime(300).then(askForCoupons)
    // Undefined means the confirmation was closed. False passes, whether from the popup or because
    // a closing order asks nothing.
    const notAgain = await confirmed
    if (notAgain === undefined) return
    // A trial keeps the coupon already in the order: the empty object overwrites nothing when both
    // are merged below.
    const coupon = coupons ? await offerCoupon('contract', 'selectSwapCoupon', coupons) : {}
    // Who has logged in meanwhile never asked for this.
    if (!coupon || member !== user.quonUserInfo.id) return
    // Stored only now, so an order abandoned at the coupon leaves confirmations on.
    if (notAgain) setConfirmation('confirmOrder', false)
    await send({ ...order, ...coupon }, clear)
  }

  function tell(problem: Problem): void {
    if (problem.is === 'missing') pointAt(problem.field)
    else if (problem.is === 'unclosable') toast(t.value.bunengdayukepingcansl)
    else if (problem.is === 'small') {
      toast(`${t.value.minOrderNumberTip}${problem.least} ${trial.isTrial.value ? 'USDT' : unitName.value}`)
      pointAt('amount')
    } else if (problem.is === 'uneven') {
      toast(fill(t.value.amountStep, { step: `${problem.step} ${unitName.value}` }))
      pointAt('amount')
    } else if (problem.is === 'misplaced')
      toast(
        `${t.value[problem.target]}: ${problem.belongs === 'above' ? t.value.limitTPMax : t.value.limitTPMin}`,
      )
    else if (problem.is === 'unaffordable')
      void askPopup(tradingPopups.funds, { symbol: contract.terms.value?.symbol, type: 'contract' })
  }

  /** Whether such questions are to end; nothing: the order isn't wanted. */
  function confirm({ side, entry, outcome, ...order }: Order): Promise<boolean | undefined> {
    const { symbol, baseSymbol, coinSymbol } = order.contract
    // Fills the popup from the order, not from the form, whose input may have moved on. The
    // direction is 1 for BUY and 0 for SELL.
    return askPopup(tradingPopups.order, {
      eventName: 'contract_order_confirm',
      type: 'contract',
      orderInfo: {
        direction: side === 'BUY' ? 1 : 0,
        lendTime: order.leverage,
        symbol,
        baseSymbol,
        coinSymbol,
        symbolPrice: outcome.price.toString(),
        triggerPrice: entry.triggerPrice,
        bbo: entry.takesBest,
        contractType: entry.kind,
        limitAmount: outcome.amount?.toString(),
        contracts: outcome.contracts.toString(),
        unitType: order.unit,
        trailCouponNo: order.couponNo,
        switchLimitBtn: entry.hasTargets && takesTargets(entry),
        limitBuy: entry.takeProfit,
        limitSell: entry.stopLoss,
      },
    })
  }

  async function send(order: Order, clear: () => void): Promise<void> {
    /** Somebody may have turned to another pair while this order was on its way. */
    const isOnShow = () => order.contract.id === contract.terms.value?.id
    // The form's situation describes the contract on show. After a switch its best price belongs
    // to another pair, so the confirmed price is kept.
    const now = isOnShow() ? withBestPrice(order) : order
    const answer = order.entry.closes
      ? await call(contracts.close, closingOrder(now))
      : await call(contracts.open, openingOrder(now))
    // A remaining volume of 3 leads to the offer; 0 or a missing one gives 0 or NaN, both falsy,
    // and the refusal is shown like others.
    const rest = answer.code === largerThanLeverage && Number(answer.data?.remainVolume)
    if (rest) return offerRest(order, rest, clear)

    // Input is cleared only after acceptance, so a refused order can be corrected and tapped
    // again.
    if (!succeeded(answer)) tellOutcome(answer)
    else {
      toast(t.value.weituochenggong)
      clear()
      if (!order.entry.closes) account.hasOrdered()
    }
    // Position model 2 marks a trial, whose state has to follow the answer whether it succeeded or
    // not.
    if (order.positionModel === 2) void (succeeded(answer) ? trial.useNext() : trial.load())
    const shown = account.refresh()
    // It may have arrived all the same: nobody orders again before he can see whether it has.
    if (answer.isLost) await shown
  }

  /** What the leverage still allows may be ordered in place of it. */
  async function offerRest(order: Order, remainVolume: number, clear: () => void): Promise<void> {
    const { shareNumber, coinSymbol } = order.contract
    const contractsLeft = createDecimal(remainVolume)
    const amount = inUnit(contractsLeft, order.unit, { shareNumber, price: order.outcome.price })
    const isWanted = await askPopup(popups.dialog, {
      type: 'level',
      maxCount: figure(amount, 18),
      unitType: order.unit,
      coinSymbol,
      eventName: 'confirm_level',
    })
    const outcome = { ...order.outcome, amount, contracts: contractsLeft }
    // Passes the original clear on, and send() can offer again if this volume is refused for the
    // same reason.
    if (isWanted !== undefined) await send({ ...order, outcome, isExact: true }, clear)
  }

  function withBestPrice(order: Order): Order {
    const best = order.entry.takesBest && form.situation.value?.bestPrice[order.side]
    return best ? { ...order, outcome: { ...order.outcome, price: createDecimal(best) } } : order
  }

  // Counts taps that would open a position, including those that end at the login page.
  const report = (side: Side) =>
    useAnalysisStore().sendEvent({
      eventName: `swap_open_${side === 'BUY' ? 'buy' : 'sell'}`,
      params: {
        coin: contract.terms.value?.symbol ?? '',
        lendTime: form.situation.value?.leverage ?? '',
        limitAmount: form.amount.value,
      },
    })

  return {
    place,
    // Goes by the form's present mode: while a BUY is opening, the BUY button isn't marked once
    // the form has switched to closing.
    isPlacing: (side: Side) => placing[does()] === side,
  }
}
