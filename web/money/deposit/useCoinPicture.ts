/*
 * Looks up a coin's picture; the URL is empty until the response arrives and stays so without a
 * picture.
 */
import { isBareRecord } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { call } from '@common/runtime/runtime'
import { shallowRef } from 'vue'

export function useCoinPicture(unit: string) {
  const pictureUrl = shallowRef('')
  void call(markets.coinInfo, { unit }).then((coin) => {
    if (isBareRecord(coin)) pictureUrl.value = coin.imgUrl ?? ''
  })
  return pictureUrl
}
