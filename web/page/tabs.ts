import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Pair } from '@common/records/markets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { saveInApp, post } from './bridge'

/** Shows the tab where a pair is traded. */
export const showSpot = (pair: Pair): void => post({ action: 'spot', coin: pair })

/** The same for contracts; with a coupon its trial begins. */
export const showContract = (pair: Pair, couponNo = ''): void =>
  post({ action: 'contract', coin: pair, couponNo })

/** Shows the assets tab, and in it the account that `tab` names. */
export function showAssets(tab = ''): void {
  if (tab) saveInApp(deviceStorage.assetsTab, String(tab))
  // The tab reads the account as it appears, so that has to be stored by then.
  setTimeout(() => pages.switchTab(routes.money.assets({ tab: tab || undefined })), tab ? 200 : 0)
}
