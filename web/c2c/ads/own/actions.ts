/*
 * Maps each thing an owner can do with an ad to its endpoint, its texts and a test of the result.
 * Offline and online share one toggling endpoint, as do pause and resume, so the request can't say
 * which state is wanted. `isDone` carries that, and has to be checked against the current ad
 * before and after a request.
 */
import { ads } from '@common/backend/c2c'
import type { OwnAd } from '@common/records/c2c/ads'
import type { WebTextKey } from '@common/texts/web'

export type AdAction = 'offline' | 'online' | 'pause' | 'resume' | 'remove'

interface AdActionOptions {
  endpoint: typeof ads.toggle
  title?: WebTextKey
  confirmText: WebTextKey
  /** Replaces `confirmText` for ads that buy, which hold no coins. */
  buyingText?: WebTextKey
  successText: WebTextKey
  /** Gets the current ad, or nothing if it no longer exists. */
  isDone: (ad?: OwnAd) => boolean
}

export const adActions: Readonly<Record<AdAction, AdActionOptions>> = {
  offline: {
    endpoint: ads.toggle,
    confirmText: 'c2c.offlineOrder',
    buyingText: 'c2c.offlineBuying',
    successText: 'c2c.offlineSuccess',
    // Compares with `false` rather than negating, so a missing ad doesn't pass as taken offline.
    isDone: (ad) => ad?.advertiseStatus === false,
  },
  online: {
    endpoint: ads.toggle,
    confirmText: 'c2c.onlineOrder',
    successText: 'c2c.onlineSuccess',
    isDone: (ad) => ad?.advertiseStatus === true,
  },
  pause: {
    endpoint: ads.pause,
    title: 'c2c.stopOrder',
    confirmText: 'c2c.stopOrderTip',
    buyingText: 'c2c.stopBuyingTip',
    successText: 'c2c.stopOrderSuccess',
    isDone: (ad) => ad?.advertiseTradeStatus === false,
  },
  resume: {
    endpoint: ads.pause,
    title: 'c2c.resumeOrder',
    confirmText: 'c2c.resumeOrderTip',
    successText: 'c2c.resumeOrderSuccess',
    isDone: (ad) => ad?.advertiseTradeStatus === true,
  },
  remove: {
    endpoint: ads.remove,
    confirmText: 'c2c.delOrderTip',
    successText: 'c2c.delOrderSuccess',
    // Here a missing ad is the goal.
    isDone: (ad) => !ad,
  },
}
