/*
 * Translates the status codes of house and partner orders into a name and a tone, with separate
 * tables for buyer and seller. `houseStatus` and `partnerStatusView` look orders up in these
 * tables, and `filtersOf` builds the filter choices from the same entries, so names agree between
 * list and filter. The tone then selects the icon and, through `isRunning`, decides about polling.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import {
  type HouseOrder,
  type HouseStatus,
  type PartnerOrder,
  partnerStatus,
  type PartnerStatus,
} from '@common/records/desks'
import type { WebTextKey } from '@common/texts/web'

/** `urgent`: the user has to act. */
export interface DeskOrderStatus {
  name: WebTextKey
  tone: 'good' | 'bad' | 'waiting' | 'urgent'
}

/**
 * The fallback for unknown statuses has the tone `waiting`, so such orders count as running and
 * stay polled. A missing status does not.
 */
export const isRunning = (status?: DeskOrderStatus): boolean =>
  status?.tone === 'waiting' || status?.tone === 'urgent'

/**
 * `satisfies` makes the compiler demand a style for each tone, so a new tone cannot be forgotten
 * here.
 */
const styles = {
  good: { icon: 'check', tone: 'good' },
  bad: { icon: 'close', tone: 'bad' },
  waiting: { icon: 'clock', tone: 'neutral' },
  urgent: { icon: 'clock', tone: 'neutral' },
} as const satisfies Record<DeskOrderStatus['tone'], object>

export const statusIcon = (status?: DeskOrderStatus) => styles[status?.tone ?? 'waiting']

/**
 * `Number` also accepts a direction given as text. Whatever is not 1 counts as a purchase.
 */
export const houseOrderSide = ({ direction }: Pick<HouseOrder, 'direction'>): TradeSide =>
  Number(direction) === 1 ? 'seller' : 'buyer'

const houseStatuses: Record<TradeSide, Partial<Record<HouseStatus, DeskOrderStatus>>> = {
  buyer: {
    UNPAID: { name: 'daifukuan', tone: 'urgent' },
    PAID: { name: 'dengdaifangbi', tone: 'waiting' },
    COMPLETED: { name: 'jiaoychg', tone: 'good' },
    CANCELED: { name: 'yiquxiao', tone: 'bad' },
  },
  seller: {
    UNPAID: { name: 'waitPay', tone: 'waiting' },
    PAID: { name: 'waitConfirm', tone: 'urgent' },
    COMPLETED: { name: 'jiaoychg', tone: 'good' },
    CANCELED: { name: 'yiquxiao', tone: 'bad' },
    REJECT: { name: 'yiquxiaoSell', tone: 'bad' },
  },
}

const { failed, done, waitsForMember, waitsForPartner, returned, appealed } = partnerStatus

/**
 * A status without an entry for a side is shown as `unknown` there and is not offered as a filter.
 */
const partnerStatuses: Record<TradeSide, Partial<Record<PartnerStatus, DeskOrderStatus>>> = {
  buyer: {
    [waitsForMember]: { name: 'daifukuan', tone: 'urgent' },
    [done]: { name: 'jiaoychg', tone: 'good' },
    [failed]: { name: 'transactionFail', tone: 'bad' },
    [appealed]: { name: 'shensuzhong', tone: 'waiting' },
  },
  seller: {
    [waitsForPartner]: { name: 'waitPay', tone: 'waiting' },
    [waitsForMember]: { name: 'waitConfirm', tone: 'urgent' },
    [done]: { name: 'jiaoychg', tone: 'good' },
    [failed]: { name: 'transactionFail', tone: 'bad' },
    [returned]: { name: 'returned', tone: 'bad' },
    [appealed]: { name: 'shensuzhong', tone: 'waiting' },
  },
}

/** A newer exchange may use unknown statuses. */
const unknown: DeskOrderStatus = { name: 'lookedInto', tone: 'waiting' }

export const houseStatus = (order: HouseOrder): DeskOrderStatus =>
  houseStatuses[houseOrderSide(order)][order.status] ?? unknown
export const partnerStatusView = (side: TradeSide, { tradeStatus }: PartnerOrder): DeskOrderStatus =>
  partnerStatuses[side][tradeStatus] ?? unknown

interface Filter {
  code: number
  name: WebTextKey
}

export const filtersOf = {
  // The code sent to the exchange is the position in this array plus one, so its order must not
  // change: UNPAID is 1 and REJECT is 5. Buyers have no REJECT entry and get the codes 1 to 4.
  house: (side: TradeSide): Filter[] =>
    (['UNPAID', 'PAID', 'COMPLETED', 'CANCELED', 'REJECT'] as const).flatMap((code, index) => {
      const name = houseStatuses[side][code]?.name
      return name ? [{ code: index + 1, name }] : []
    }),
  // The keys of the table are the codes themselves. `Object.entries` returns them as text, hence
  // the conversion back.
  partners: (side: TradeSide): Filter[] =>
    Object.entries(partnerStatuses[side]).map(([code, { name }]) => ({ code: Number(code), name })),
}
