/*
 * Checks the removal of favourites against an exchange that refuses chosen pairs: the returned
 * pairs, the toast and the order in the store.
 */
import { shownToast, shownWaiting } from '@kit/screen/notices'
import { beforeEach, expect, test } from 'vitest'
import { useI18nStore } from '../session/i18n'
import { useSymbolStore } from './symbol'
import { testShell } from '../testing'
import { changeFavourites } from './favourites'

/**
 * Filled by each test after beforeEach has installed the handler, which reads it only when a
 * request comes in.
 */
let refused: string[]
beforeEach(async () => {
  const phone = testShell({ stored: { spotCustomerFav: 'C/USDT,A/USDT,B/USDT' } })
  phone.http.onRequest = (request) => {
    const isRefused = refused.some((pair) => JSON.stringify(request.body).includes(pair))
    request.answer(isRefused ? { code: 1, message: 'refused' } : { code: 0 })
  }
  await useI18nStore().setLangCode('en_US')
})

test.each([
  [[], ['A/USDT', 'B/USDT'], 'Removed from favorites', ['C/USDT']],
  [['A/USDT'], ['B/USDT'], 'refused', ['C/USDT', 'A/USDT']],
  [['A/USDT', 'B/USDT'], [], 'refused', ['C/USDT', 'A/USDT', 'B/USDT']],
])(
  'when the exchange keeps %j, returns the removed pairs and updates the order',
  async (refusedPairs, removed, message, order) => {
    refused = refusedPairs
    expect(await changeFavourites('remove', 'spot', ['A/USDT', 'B/USDT'])).toEqual(removed)
    expect(shownToast.value?.text).toBe(message)
    // Only pairs that were really removed leave the order: with A/USDT refused, C and A stay in
    // their places.
    expect(useSymbolStore().favSpotLocal).toEqual(order)
    // The waiting sign may outlast the call, so this asks until it is gone.
    await expect.poll(() => shownWaiting.value).toBeUndefined()
  },
)
