import { useBusy } from '@common/async/busy'
import { orders } from '@common/backend/orders'
import type { SpotSymbol } from '@common/records/markets'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { call } from '../../requests/exchange'
import { useAnalysisStore } from '../../session/analysis'
import { useTexts } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { explain } from '../../views/dialog/confirm'
import type { OrderInfo } from '../orderRows'
import { useOrderFlow } from '../useOrderFlow'
import { byValue, type Entry, market } from './entry'
import { type Field, isCovered, type Problem, problemWith } from './problem'
import { feeOf, gainOf, newOrder, sentUnit, totalOf } from './request'
import type { Summary } from './summary'
import type { SpotAccount } from './useSpotAccount'
import type { SpotForm } from './useSpotForm'
import type { useSpotMarket } from './useSpotMarket'

interface Surroundings {
  form: SpotForm
  spot: ReturnType<typeof useSpotMarket>
  account: SpotAccount
  /** Shows the trader the field that he has left empty. */
  pointAt: (field: Field) => void
}

/** From the tap on "buy" or "sell" to what the exchange says. What was confirmed is what is sent, and only once. */
export function useSubmitOrder({ form, spot, account, pointAt }: Surroundings) {
  const t = useTexts()
  const root = useRootStore()
  const user = useUserStore()
  const { busy, run } = useBusy()
  const { tell, offerFunds, agree, conclude } = useOrderFlow({
    market: 'spot',
    pair: () => spot.pair.value,
    pointAt,
    refresh: account.refresh,
  })

  async function take(): Promise<void> {
    const symbol = spot.pair.value
    if (!user.isLoggedIn) {
      report()
      return pages.open(routes.auth.login())
    }
    const terms = spot.terms.value
    const situation = form.situation.value
    const summary = form.summary.value
    if (!terms || !situation || !summary) return
    if (!spot.isOpen.value) return void explain({ text: t.value.openTradeTime })

    const entry = { ...form.entry }
    const wish = [symbol, form.wish()]
    const problem = problemWith(entry, summary, terms)
    if (problem) return tell(problem, wordsFor(problem))
    if (root.confirmOrder && !isCovered(entry, summary, situation)) return offerFunds()

    const clear = form.clearing()
    report()
    const order = await agree({ symbol, entry, sums: summary }, infoOf(entry, summary, terms))
    if (!order) return
    const answer = await call({ ...orders.add, fingerprint: wish }, newOrder(order))
    await conclude(answer, t.value.orderSuccess, clear)
  }

  function wordsFor(problem: Problem): string | undefined {
    if (problem.is === 'unaffordable') return undefined
    if (problem.is === 'missing')
      return problem.field === 'price' ? t.value.shrmairjiage : t.value.canNotBeEmpty
    const { coinSymbol, baseSymbol } = spot.terms.value ?? {}
    const [words, coin] =
      problem.unit === byValue
        ? [t.value.xiadanjiaoyiexiaoyuzuixiao, baseSymbol]
        : [problem.is === 'small' ? t.value.minc2cOrderNum : t.value.maxc2cOrderNum, coinSymbol]
    return `${words} ${problem.than} ${coin}`
  }

  /** The order as its confirmation shows it: what leaves the account at the market stands there, however it was typed. */
  function infoOf(entry: Entry, sums: Summary, terms: SpotSymbol): OrderInfo {
    const { baseSymbol, coinSymbol, coinScale } = terms
    const isAtMarket = entry.kind === market
    const unit = isAtMarket ? sentUnit(entry) : entry.unit
    const value = totalOf({ entry, sums }).toString()
    return {
      direction: entry.side === 'BUY' ? 1 : 2,
      symbol: spot.pair.value,
      baseSymbol,
      coinSymbol,
      spotType: entry.kind,
      limitPrice: sums.price.toString(),
      unitType: unit,
      tradePrice: value,
      limitAmount: unit === byValue ? value : sums.quantity.toString(),
      gain: isAtMarket ? gainOf({ entry, sums }, coinScale)?.toString() : undefined,
      fee: feeOf({ entry, sums }, terms)?.toString(),
    }
  }

  const report = () =>
    useAnalysisStore().sendEvent({
      eventName: form.entry.side === 'BUY' ? 'spot_buy' : 'spot_sell',
      params: { coin: spot.pair.value, limitAmount: form.summary.value?.quantity.toString() ?? '' },
    })

  return { place: () => run(take), isPlacing: busy }
}
