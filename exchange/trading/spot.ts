import type { Endpoint } from '@common/backend/endpoint'
import { orders } from '@common/backend/orders'
import type { OrderFilter } from '@common/backend/orders'
import type { SpotOrder as OrderRecord } from '@common/records/orders'
import type { Page } from '@common/records/wallets'
import { refuse, Refusal } from '../core/context'
import type { Call, ExchangeContext } from '../core/context'
import { isInPeriod } from '../core/isInPeriod'
import { toPage } from '../core/pages'
import type { Markets } from '../markets'
import { words as marketWords } from '../markets/words'
import { couponFor } from '../money/coupons'
import type { Coupons } from '../money/coupons'
import type { Ledger } from '../money/journal'
import { free } from '../money/ledgerAccounts'
import { parseSpotOrder } from './newSpotOrder'
import { isOpen, lastChange, orderRecord } from './spotOrder'
import type { SpotOrder } from './spotOrder'
import { createSpotTrading } from './spotTrading'
import { words } from './words'

type FieldsOf<Fields> = Call<Fields>['fields']

export function serveSpot(context: ExchangeContext, ledger: Ledger, markets: Markets, coupons: Coupons) {
  const trading = createSpotTrading(context.clock, ledger, markets)

  context.answerMember(orders.add, ({ fields, member }) => {
    const { symbol: pair = '', couponNo } = fields
    const terms = markets.spotTerms(pair)
    if (!terms) return refuse(marketWords.unknownPair)
    if (!markets.isOpen('spot', pair)) return refuse(words.notOpen)
    const lastPrice = markets.lastPrice('spot', pair) ?? 0
    const balance = ledger.balance(free(member.user.id), terms.baseSymbol)
    const newOrder = parseSpotOrder(fields, { terms, lastPrice, balance })
    if (newOrder instanceof Refusal) return newOrder
    const coupon = couponNo
      ? coupons.findUsable(member.user.id, couponNo, couponFor.spotFees, couponFor.spotTrading)
      : undefined
    if (coupon instanceof Refusal) return coupon
    const order = trading.place({ ...newOrder, member: member.user.id, pair, terms, coupon })
    return order instanceof Refusal ? order : undefined
  })

  const find = (member: number, id?: string) => trading.of(member).find((order) => order.id === id)

  context.answerMember(orders.cancel, ({ fields, member }) => {
    const order = find(member.user.id, fields.orderId)
    if (!order) return refuse(words.unknownOrder)
    if (!isOpen(order)) return refuse(words.alreadyEnded)
    trading.cancel(order)
    return undefined
  })
  context.answerMember(orders.detail, ({ fields, member }) => {
    const order = find(member.user.id, fields.id)
    return order ? orderRecord(order) : refuse(words.unknownOrder)
  })

  // Guests may request this, too: the trading tab polls it without a login.
  context.answer(orders.current, ({ fields, member }) =>
    toPage(
      member ? filterOrders(trading.of(member.user.id).filter(isOpen), fields) : [],
      fields,
      orderRecord,
    ),
  )
  const serveList = (endpoint: Endpoint<OrderFilter, Page<OrderRecord>>, isOpenList: boolean) =>
    context.answerMember(endpoint, ({ fields, member }) => {
      const memberOrders = trading.of(member.user.id).filter((order) => isOpen(order) === isOpenList)
      return toPage(filterOrders(memberOrders, fields), fields, orderRecord)
    })
  serveList(orders.personalCurrent, true)
  serveList(orders.personalHistory, false)

  return trading
}

function filterOrders(
  orders: readonly SpotOrder[],
  filter: FieldsOf<OrderFilter & { status?: string }>,
): SpotOrder[] {
  const { symbol, direction, type, status, hideCancel, orderBy } = filter
  const time = (order: SpotOrder) => (orderBy === '1' ? lastChange(order) : order.placedAt)
  return orders
    .filter(
      (order) =>
        (!symbol || order.pair === symbol) &&
        (!direction || order.side === direction) &&
        (!type || (type === 'LIMIT_PRICE') === Boolean(order.limit)) &&
        (!status || order.status === status) &&
        isInPeriod(time(order), filter) &&
        (hideCancel !== '1' || order.status !== 'CANCELED'),
    )
    .toSorted((a, b) => time(b) - time(a) || Number(b.id) - Number(a.id))
}
