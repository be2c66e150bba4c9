import { kept } from '@common/halves/kept'
import { readPair } from '@common/records/pairs'
import { ways } from '@common/ways'
import { pages } from '@kit'

/** Shows the spot tab, with the pair if there is one. */
export function showSpot(coin: string): void {
  if (coin) kept.spotPair.set(readPair(coin))
  pages.switchTab(ways.trading.spot())
}

/** Shows the contract tab, with the pair and the trial coupon if there are any. */
export function showContract(coin: string, couponNo = ''): void {
  if (coin) kept.contractPair.set(readPair(coin))
  if (couponNo) kept.coupon.set(couponNo)
  pages.switchTab(ways.trading.contract())
}
