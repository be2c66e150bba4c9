import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Pair } from '@common/records/markets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { saveInApp, post } from './bridge'

export const showSpot = (pair: Pair): void => post({ action: 'spot', coin: pair })

/** Shows the contract tab. With a coupon it starts a trial. */
export const showContract = (pair: Pair, couponNo = ''): void =>
  post({ action: 'contract', coin: pair, couponNo })

export function showAssets(tab = ''): void {
  if (tab) saveInApp(deviceStorage.assetsTab, String(tab))
  // The tab reads the account when it appears, so it has to be stored first.
  setTimeout(() => pages.switchTab(routes.money.assets({ tab: tab || undefined })), tab ? 200 : 0)
}
