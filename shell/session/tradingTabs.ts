import { readPair } from '@common/records/pairs'
import { ways } from '@common/ways'
import { pages, phone } from '@kit'

/** Shows the spot tab, with the pair if there is one. */
export function showSpot(coin: string): void {
  if (coin) phone.storage.set('spot_symbol', readPair(coin))
  pages.switchTab(ways.trading.spot())
}

/** Shows the contract tab, with the pair and the trial coupon if there are any. */
export function showContract(coin: string, couponNo = ''): void {
  if (coin) phone.storage.set('contract_symbol', readPair(coin))
  if (couponNo) phone.storage.set('contract_couponNo', couponNo)
  pages.switchTab(ways.trading.contract())
}
