import { isRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { call } from '@common/runtime/runtime'
import { shallowRef } from 'vue'

/** Where the picture of a coin lies; empty until the exchange has told it. */
export function useCoinPicture(unit: string) {
  const address = shallowRef('')
  void call(markets.coinInfo, { unit }).then((coin) => {
    if (isRecord(coin)) address.value = coin.imgUrl ?? ''
  })
  return address
}
