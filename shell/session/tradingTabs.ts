import { pages, phone } from '@kit'

/** "BTC-USDT" and "BTC_USDT" are "BTC/USDT". */
const pairOf = (coin: string) => coin.replace('-', '/').replace('_', '/')

/** Shows the spot tab, with the pair if there is one. */
export function showSpot(coin: string): void {
  if (coin) phone.storage.set('spot_symbol', pairOf(coin))
  pages.switchTab('/pages/exchange/spotNew')
}

/** Shows the contract tab, with the pair and the trial coupon if there are any. */
export function showContract(coin: string, couponNo = ''): void {
  if (coin) phone.storage.set('contract_symbol', pairOf(coin))
  if (couponNo) phone.storage.set('contract_couponNo', couponNo)
  pages.switchTab('/pages/exchange/contractNew')
}
