import { earn } from '@common/backend/earn'
import type { EarnHolding, EarnOrder, EarnProduct } from '@common/records/earn'
import type { Decimal } from 'decimal.js'
import { day, midnightAfter } from '../core/clock'
import { refuse, Refusal } from '../core/context'
import type { ExchangeContext, Member } from '../core/context'
import { toCountedPage, toPage } from '../core/pages'
import { parseAmount, toDecimal, zero, toWireAmount } from '../money/amounts'
import { withCoin } from '../money/coins'
import { notAnAmount } from '../money/words'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import { termEnd, createHoldings } from './holdings'
import type { Holding } from './holdings'
import { createProducts } from './products'
import type { Product } from './products'
import { atLeast, atMost, errors } from './words'

export type Earn = ReturnType<typeof serveEarn>

export function serveEarn(context: ExchangeContext, ledger: Ledger, coins: Coins) {
  const { clock } = context
  const products = createProducts(coins)
  const holdings = createHoldings(clock, ledger, products)
  const inUSDT = (amount: Decimal, { coin }: Product) =>
    amount.times(coins.price(coin.code)).toDecimalPlaces(8)
  const icon = (objectStore: string, { coin }: Product) => `${objectStore}coins/${coin.code}.svg`
  const find = (id?: string) => products.find((product) => String(product.id) === id)

  function productRecord(product: Product, objectStore: string): EarnProduct {
    const { id, coin, apy, gap, term, min, max, size, remaining } = product
    const now = clock.now()
    return {
      id,
      symbol: coin.code,
      symbolIcon: icon(objectStore, product),
      type: term ? 0 : 1,
      term,
      apy,
      apyGap: gap,
      countMin: toWireAmount(min),
      countMax: toWireAmount(max),
      count: toWireAmount(remaining),
      countIncome: toWireAmount(size),
      dateSubscribe: now,
      dateInterest: midnightAfter(now),
      dateFirstReward: midnightAfter(now) + Math.max(1, term) * day,
      ...(term && { dateAutoSubscribe: termEnd({ createdAt: now, product }) }),
    }
  }

  context.answerMember(earn.products, ({ fields, objectStore }) => {
    const chosen = products.filter(
      ({ coin, term }) =>
        (!fields.type || (fields.type === '0') === term > 0) &&
        (!fields.symbol || coin.code === fields.symbol),
    )
    return toPage(chosen, fields, (product) => productRecord(product, objectStore))
  })
  context.answerMember(earn.product, ({ fields, objectStore }) => {
    const product = find(fields.id)
    return product ? productRecord(product, objectStore) : errors.unknownProduct
  })

  context.answerMember(earn.subscribe, ({ fields, member: { user } }) => {
    const product = find(fields.id)
    if (!product) return errors.unknownProduct
    const { min, max, remaining, term, coin } = product
    const amount = parseAmount(fields.count)
    if (!amount || amount.decimalPlaces() > 8) return notAnAmount
    if (amount.lessThan(min)) return refuse(atLeast(withCoin(min, coin)))
    if (!max.isZero() && amount.greaterThan(max)) return refuse(atMost(withCoin(max, coin)))
    if (amount.greaterThan(remaining)) return refuse(atMost(withCoin(remaining, coin)))
    const holding = holdings.subscribe(user.id, product, amount, fields.isAuto === 'true')
    if (holding instanceof Refusal) return holding
    const { dateInterest, dateFirstReward, dateAutoSubscribe } = productRecord(product, '')
    return {
      orderNo: holding.number,
      dateSumbit: holding.createdAt,
      datePass: dateInterest,
      dateFirstReward,
      autoSubscribe: holding.isAutoRenewed,
      ...(term && { type: 0 as const, dateAutoSubscribe }),
    }
  })

  const findHolding = ({ user }: Member, number?: string) =>
    holdings.of(user.id).find((holding) => holding.number === number)

  context.answerMember(earn.setAutoSubscribe, ({ fields, member }) => {
    const holding = findHolding(member, fields.orderNo)
    if (holding?.status !== 'earning' || !holding.product.term) return errors.notEarning
    holding.isAutoRenewed = fields.isAuto === 'true'
    return undefined
  })
  context.answerMember(earn.redeem, ({ fields, member }) => {
    const holding = findHolding(member, fields.orderNo)
    if (holding?.status !== 'earning') return errors.notEarning
    return { dateSumbit: clock.now(), datePass: holdings.redeem(holding) }
  })

  context.answerMember(earn.order, ({ fields, member, objectStore }): EarnOrder | Refusal => {
    const holding = holdings.of(member.user.id).find(({ id }) => String(id) === fields.orderId)
    if (!holding) return errors.notEarning
    const { id, number, product, amount, status, isAutoRenewed, createdAt, paidAt, yesterday, income } =
      holding
    return {
      id,
      orderNo: number,
      symbol: product.coin.code,
      symbolIcon: icon(objectStore, product),
      term: product.term,
      count: toWireAmount(amount),
      apy: Number(toDecimal(product.apy).plus(product.gap)),
      status: status === 'earning' ? 1 : 2,
      isAuto: isAutoRenewed,
      dateCreated: createdAt,
      dateInterested: paidAt,
      incomeYesterday: toWireAmount(yesterday),
      incomeTotal: toWireAmount(income),
      usdtValue: toWireAmount(inUSDT(amount, product)),
    }
  })

  const shownHoldings = (member: Member) =>
    holdings.of(member.user.id).filter(({ status }) => status !== 'paid')
  const sum = (group: readonly Holding[], of: (holding: Holding) => Decimal) =>
    group.reduce((total, holding) => total.plus(of(holding)), zero)

  context.answerMember(earn.holdings, ({ fields, member, objectStore }) => {
    const chosen = shownHoldings(member).filter(
      ({ product: { term, coin } }) =>
        (!fields.type || (fields.type === '0') === term > 0) &&
        (!fields.symbol || coin.code === fields.symbol),
    )
    const groups = new Map<string, Holding[]>()
    for (const holding of chosen) {
      const key = `${holding.product.coin.code} ${holding.product.term > 0}`
      groups.set(key, [...(groups.get(key) ?? []), holding])
    }
    return toCountedPage([...groups.values()], fields, (group) => groupRecord(group, objectStore))
  })

  function groupRecord(group: readonly Holding[], objectStore: string): EarnHolding {
    const best = group.map(({ product }) => product).reduce((a, b) => (b.apy + b.gap > a.apy + a.gap ? b : a))
    return {
      symbol: best.coin.code,
      symbolIcon: icon(objectStore, best),
      count: toWireAmount(sum(group, ({ amount }) => amount)),
      usdtValue: toWireAmount(sum(group, ({ amount, product }) => inUSDT(amount, product))),
      apy: best.apy,
      apyGap: best.gap,
      orderList: group.map(({ id, product, status, amount, income }) => ({
        id,
        term: product.term,
        status: status === 'earning' ? 1 : 2,
        count: toWireAmount(amount),
        profit: toWireAmount(income),
      })),
    }
  }

  context.answerMember(earn.income, ({ member }) => {
    const all = holdings.of(member.user.id)
    return {
      walletTotal: toWireAmount(sum(shownHoldings(member), ({ amount, product }) => inUSDT(amount, product))),
      incomeTotal: toWireAmount(sum(all, ({ income, product }) => inUSDT(income, product))),
      incomeYesterday: toWireAmount(
        sum(shownHoldings(member), ({ yesterday, product }) => inUSDT(yesterday, product)),
      ),
    }
  })

  return { products, holdings }
}
