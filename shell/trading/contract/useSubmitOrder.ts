import { useBusy } from '@common/async/busy'
import { contracts } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import { formatDecimal } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import { contractsToUnit } from '@common/orders/units'
import type { Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { interpolate } from '@common/texts'
import { routes } from '@common/routes'
import { pages, toast } from '@kit'
import { reactive } from 'vue'
import { contractsText, unitName } from '../../positions/formatting'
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
import { takesTargets } from './entry'
import { type Field, type Problem, problemWith } from './problem'
import { closingOrder, openingOrder, type Order, orderFingerprint } from './request'
import { summaryOf } from './summary'
import type { useAmountUnit } from './useAmountUnit'
import type { ContractForm } from './useContractForm'
import type { useContractMarket } from './useContractMarket'
import type { useTrial } from './useTrial'

interface Surroundings {
  form: ContractForm
  contract: ReturnType<typeof useContractMarket>
  account: ReturnType<typeof useContractAccount>
  trial: ReturnType<typeof useTrial>
  amountUnit: ReturnType<typeof useAmountUnit>
  /** Waits until leverage and margin mode are what the member has chosen. */
  settled: () => Promise<boolean>
  /** Shows the member the field that he has to look at. */
  pointAt: (field: Field) => void
}

const largerThanLeverage = 10101

/** From the tap on "buy" or "sell" to what the exchange says. What was confirmed is what is sent, and only once. */
export function useSubmitOrder({
  form,
  contract,
  account,
  trial,
  amountUnit,
  settled,
  pointAt,
}: Surroundings) {
  const t = useTexts()
  const user = useUserStore()
  const { tell, agree, conclude } = useOrderFlow({
    market: 'contract',
    pair: () => contract.terms.value?.symbol,
    pointAt,
    refresh: account.refresh,
  })
  /** A member can close a position while his order for another one is on its way. */
  const busy = { opens: useBusy(), closes: useBusy() }
  /** The sides whose orders are under way. */
  const placing = reactive<{ opens?: Side; closes?: Side }>({})

  const does = () => (form.entry.closes ? 'closes' : 'opens')

  function place(side: Side) {
    const what = does()
    return busy[what].run(async () => {
      placing[what] = side
      await take(side).finally(() => (placing[what] = undefined))
    })
  }

  async function take(side: Side): Promise<void> {
    // As it was tapped: the member may go on typing before all is known that it takes.
    const entry = { ...form.entry }
    const wish = form.wish()
    const closesAbout = form.closesAbout.value
    const clear = form.clearing()
    const unit = amountUnit.unit.value
    if (!user.isLoggedIn) {
      if (!entry.closes) report(side)
      return pages.open(routes.auth.login())
    }
    const terms = contract.terms.value
    const isWanted = promptGuard()
    if (!entry.closes && !((await settled()) && isWanted())) return
    const situation = form.situation.value
    if (!terms || terms.id !== contract.terms.value?.id || situation?.unit !== unit) return

    const summary = summaryOf(entry, situation)
    const problem = problemWith(side, entry, summary, situation)
    if (problem?.is === 'unpaid') return toast(t.value.selectCouponOrder)
    if (!entry.closes) report(side)
    if (!contract.isOpen.value) return void explain({ text: t.value.openTradeTime })
    if (problem) return tell(problem, wordsFor(problem))

    const { isTrial } = situation
    const asked: Order = {
      side,
      entry,
      wish,
      sums: summary[side],
      contract: terms,
      unit,
      leverage: situation.leverage,
      positionModel: isTrial ? 2 : 1,
      closesAbout,
      couponNo: isTrial ? account.couponNo.value : undefined,
    }
    const order = await agree(asked, !entry.closes && infoOf(asked), !isTrial)
    if (order) await send(order, clear)
  }

  function wordsFor(problem: Problem): string | undefined {
    if (problem.is === 'unclosable') return t.value.bunengdayukepingcansl
    if (problem.is === 'misplaced')
      return `${t.value[problem.target]}: ${problem.belongs === 'above' ? t.value.limitTPMax : t.value.limitTPMin}`
    const inUnit = (amount: string, unit: AmountUnit) =>
      `${amount} ${unitName(unit, contract.terms.value?.coinSymbol ?? '', t.value.cont)}`
    if (problem.is === 'small') return t.value.minOrderNumberTip + inUnit(problem.than, problem.unit)
    if (problem.is === 'uneven')
      return interpolate(t.value.amountStep, { step: inUnit(problem.step, problem.unit) })
    return undefined
  }

  async function send(order: Order, clear: () => void): Promise<void> {
    /** The member may have turned to another pair while this order was on its way. */
    const isOnShow = () => order.contract.id === contract.terms.value?.id
    const now = isOnShow() ? withBestPrice(order) : order
    const wish = orderFingerprint(order)
    const answer = await (order.entry.closes
      ? call({ ...contracts.close, fingerprint: wish }, closingOrder(now))
      : call({ ...contracts.open, fingerprint: wish }, openingOrder(now)))
    const rest = answer.code === largerThanLeverage && Number(answer.data?.remainVolume)
    if (rest) return offerRest(order, rest, clear)

    if (succeeded(answer) && !order.entry.closes) account.hasOrdered()
    if (order.positionModel === 2) void (succeeded(answer) ? trial.useNext() : trial.load())
    const { contract: terms, unit, sums } = order
    const closed = order.entry.closes && contractsText(sums.contracts, { unit, ...terms }, t.value.cont)
    await conclude(answer, [t.value.weituochenggong, closed].filter(Boolean).join(' · '), clear)
  }

  /** What the leverage still allows may be ordered in place of it. */
  async function offerRest(order: Order, remainVolume: number, clear: () => void): Promise<void> {
    const { shareNumber, coinSymbol } = order.contract
    const member = user.quonUserInfo.id
    const contractsLeft = createDecimal(remainVolume)
    const amount = contractsToUnit(contractsLeft, order.unit, { shareNumber, price: order.sums.price })
    const isWanted = await openPopup(popups.dialog, {
      type: 'level',
      maxCount: formatDecimal(amount, 18),
      unitType: order.unit,
      coinSymbol,
      eventName: 'confirm_level',
    })
    const sums = { ...order.sums, amount, contracts: contractsLeft }
    if (isWanted !== undefined && member === user.quonUserInfo.id)
      await send({ ...order, sums, isExact: true }, clear)
  }

  function withBestPrice(order: Order): Order {
    const best = order.entry.takesBest && form.situation.value?.bestPrice[order.side]
    return best ? { ...order, sums: { ...order.sums, price: createDecimal(best) } } : order
  }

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
    isPlacing: (side: Side) => placing[does()] === side,
  }
}

/** The order as its confirmation shows it. */
const infoOf = ({ side, entry, sums, ...order }: Order): OrderInfo => ({
  direction: side === 'BUY' ? 1 : 0,
  lendTime: order.leverage,
  symbol: order.contract.symbol,
  baseSymbol: order.contract.baseSymbol,
  coinSymbol: order.contract.coinSymbol,
  symbolPrice: sums.price.toString(),
  triggerPrice: entry.triggerPrice,
  bbo: entry.takesBest,
  contractType: entry.kind,
  limitAmount: sums.amount?.toString(),
  contracts: sums.contracts.toString(),
  unitType: order.unit,
  trailCouponNo: order.couponNo,
  switchLimitBtn: entry.hasTargets && takesTargets(entry),
  limitBuy: entry.takeProfit,
  limitSell: entry.stopLoss,
})
