import { ads, payees } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { call, usePage } from '@common/halves/half'
import { dataOf } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { type Ad, readAd } from '@common/records/c2c/ads'
import type { PayeeAccount } from '@common/records/c2c/payees'
import { type Figure, freeIn } from '@common/records/wallets'
import { steadyNow } from '@common/time/steadyNow'
import { shallowRef } from 'vue'
import { waysOf } from '../waysOf'
import { fittingAccounts } from './wish'

/** How often the price is asked for, in ms. */
export const priceLife = 45_000

/** The ad that the member is about to take, with its price as it is now. A seller also needs his coins and accounts. */
export function useOffer(advertiseNo: string) {
  const askedAt = shallowRef(0)
  const balance = shallowRef<Figure>()
  const accounts = shallowRef<readonly PayeeAccount[]>()
  /** Why the ad wasn't to be had when it was asked for last. */
  const refusal = shallowRef<Envelope>()

  async function lookAtOwn(ad: Ad): Promise<void> {
    const [wallet, groups] = await Promise.all([
      dataOf(call(wallets.assetsCoin, { coin: ad.coinUnit })),
      dataOf(call(payees.groups, { frenchCurrency: ad.frenchCurrency })),
    ])
    if (wallet) balance.value = freeIn(wallet)
    if (groups) accounts.value = fittingAccounts(groups, waysOf(ad))
  }

  const offer = useFirstLoad(async () => {
    const answer = await call(ads.ad, { advertiseNo })
    refusal.value = succeeded(answer) && answer.data ? undefined : answer
    if (!succeeded(answer) || !answer.data) return { ...answer, data: undefined }
    const ad = readAd(answer.data)
    if (ad.side === 'seller') void lookAtOwn(ad)
    askedAt.value = steadyNow()
    return { ...answer, data: ad }
  })
  offer.keepFresh(priceLife)
  usePage().onReturn(() => void offer.renew())

  return { offer, refusal, askedAt, balance, accounts }
}
