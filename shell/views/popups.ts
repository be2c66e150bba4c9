import type { Coupon } from '@common/records/coupons'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit, ShareCard } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'
import type { ShowAnimation } from '@kit'
import type { CSSProperties } from 'vue'

/** A pop-up page. `openPopup` hands it what it takes and promises what it gives, `usePopupPage` is its inside. */
export interface Popup<Takes extends object = object, Gives = void> {
  readonly path: string
  /** The event on which it answers, where that has a name. */
  readonly eventName?: string
  readonly entrance?: ShowAnimation
  /** Of the entrance, in ms. */
  readonly duration?: number
  /** For the compiler alone. */
  readonly types?: { takes: Takes; gives: Gives }
}

export const popup = <Takes extends object = object, Gives = void>(
  path: string,
  ways: Pick<Popup, 'eventName' | 'entrance' | 'duration'> = {},
): Popup<Takes, Gives> => ({ path, ...ways })

type DialogQuestion =
  | {
      type: 'common'
      title?: string
      titleStyle?: CSSProperties
      commonContent?: string
      contentStyle?: CSSProperties
      confirmTxt?: string
      showCancel?: boolean
    }
  /** What the funding rate is; a fraction. */
  | { type: 'fee'; feePercent: DecimalValue; intervalHour: DecimalValue; showCancel?: boolean }
  /** An order is larger than its leverage allows: so much of it can still be placed. */
  | { type: 'level'; maxCount: string; unitType: AmountUnit; coinSymbol: string }
  /** Closes all positions, also those in pairs that aren't on show, or one. */
  | { type: 'allPing'; count: number; others?: readonly Pair[] }
  | { type: 'marketPing'; symbol: Pair; direction: Side; lendTime: DecimalValue }

type Shared =
  | { type: 'symbol'; symbolImg: string; promotionCode: string }
  | (ShareCard & { type?: undefined; showProfit?: boolean })

/** The pop-ups that several subjects ask. Those of one subject stand in its own `popups.ts`. */
export const popups = {
  /** The answer says whether such questions are to end. */
  dialog: popup<DialogQuestion, boolean>('/pages/exchange/components/trade/dialog'),
  /** Any list: the answer is the field `key` of the chosen entry, and `name` is the one that is shown. */
  picker: popup<
    { list: readonly object[]; value?: unknown; key?: string; name?: string; title?: string },
    unknown
  >('/pages/exchange/picker'),
  market: popup<{ code: 'spot' | 'swap' }, 'spot' | 'swap'>('/pages/home/bottom-picker', {
    eventName: 'changeShowType',
  }),
  /** The coupon that is to pay; null when the one before stays, or an empty text for none. */
  coupon: popup<
    { couponList: readonly Coupon[]; couponNo?: string; /** 1: trials. */ couponType?: 0 | 1 },
    Coupon | null | ''
  >('/pages/activity/coupon-dialog'),
  /** The ways to get coins, or one coin of a pair. */
  deposit: popup<{ symbol?: string }>('/pages/home/recharge', {
    eventName: 'recharge',
    entrance: 'slide-in-bottom',
  }),
  share: popup<{ shareData: Shared }>('/pages/exchange/components/trade/share-bottom'),
  /** The size of a position in every unit, written out, and the choice of one for all of them. */
  positionUnit: popup<
    {
      symbolInfo: {
        unitType: AmountUnit
        cont: string
        coin: string
        coinSymbol: string
        volume: string
        id: number
      }
    },
    { type: AmountUnit; id: number }
  >('/pages/exchange/components/trade/unit-type', { eventName: 'changeUnitType' }),
}
