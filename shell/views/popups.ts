import type { Coupon } from '@common/records/coupons'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit, ShareCard } from '@common/records/orders'
import type { DecimalValue } from '@common/records/wallets'
import type { ShowAnimation } from '@kit'
import type { CSSProperties } from 'vue'

export interface Popup<Input extends object = object, Result = void> {
  readonly path: string
  /** The event that it emits with its result, if outside callers rely on the name. */
  readonly eventName?: string
  readonly entrance?: ShowAnimation
  /** Of the entrance animation, in ms. */
  readonly duration?: number
  /** For the compiler only. */
  readonly types?: { input: Input; result: Result }
}

export const popup = <Input extends object = object, Result = void>(
  path: string,
  options: Pick<Popup, 'eventName' | 'entrance' | 'duration'> = {},
): Popup<Input, Result> => ({ path, ...options })

type DialogInput =
  | {
      type: 'common'
      title?: string
      titleStyle?: CSSProperties
      commonContent?: string
      contentStyle?: CSSProperties
      confirmTxt?: string
      showCancel?: boolean
    }
  /** `feePercent` is a fraction. */
  | { type: 'fee'; feePercent: DecimalValue; intervalHour: DecimalValue; showCancel?: boolean }
  /** An order is too large for its leverage. `maxCount` can still be placed. */
  | { type: 'level'; maxCount: string; unitType: AmountUnit; coinSymbol: string }
  /** Closes all positions, including `others` that aren't listed on the screen. */
  | { type: 'allPing'; count: number; others?: readonly Pair[] }
  | { type: 'marketPing'; symbol: Pair; direction: Side; lendTime: DecimalValue }

export type DialogOf<Type extends DialogInput['type']> = Extract<DialogInput, { type: Type }>

type ShareData =
  | { type: 'symbol'; symbolImg: string; promotionCode: string }
  | (ShareCard & { type?: undefined; showProfit?: boolean })

/** Pop-ups that only one folder uses stand in its own `popups.ts`. */
export const popups = {
  /** Results in whether the user wants to skip such dialogs in future. */
  dialog: popup<DialogInput, boolean>('/pages/exchange/components/trade/dialog'),
  /** A list to choose from. Shows the field `name` of each entry, and results in the field `key` of the chosen one. */
  picker: popup<
    { list: readonly object[]; value?: unknown; key?: string; name?: string; title?: string },
    unknown
  >('/pages/exchange/picker'),
  market: popup<{ code: 'spot' | 'swap' }, 'spot' | 'swap'>('/pages/home/bottom-picker', {
    eventName: 'changeShowType',
  }),
  /** The coupon that pays for the order: null keeps the current one, an empty text removes it. */
  coupon: popup<
    { couponList: readonly Coupon[]; couponNo?: string; /** 1: trials. */ couponType?: 0 | 1 },
    Coupon | null | ''
  >('/pages/activity/coupon-dialog'),
  deposit: popup<{ symbol?: string }>('/pages/home/recharge', {
    eventName: 'recharge',
    entrance: 'slide-in-bottom',
  }),
  share: popup<{ shareData: ShareData }>('/pages/exchange/components/trade/share-bottom'),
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
