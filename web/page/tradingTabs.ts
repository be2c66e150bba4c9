import type { Pair } from '@common/records/markets'
import { post } from './bridge'

/** Shows the tab where a pair is traded. */
export const showSpot = (pair: Pair): void => post({ action: 'spot', coin: pair })

/** The same for contracts; with a coupon its trial begins. */
export const showContract = (pair: Pair, couponNo = ''): void =>
  post({ action: 'contract', coin: pair, couponNo })
