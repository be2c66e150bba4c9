import { ads } from '@common/backend/c2c'
import type { OwnAd } from '@common/records/c2c/ads'
import type { WebTextKey } from '@common/texts/web'

export type Change = 'offline' | 'online' | 'pause' | 'resume' | 'remove'

interface Words {
  endpoint: typeof ads.toggle
  title?: WebTextKey
  question: WebTextKey
  said: WebTextKey
  /** By the ad as it is now; nothing, once the exchange knows of none. */
  isDone: (ad?: OwnAd) => boolean
}

/** What a member can do with an ad of his beside editing it. */
export const changes: Readonly<Record<Change, Words>> = {
  offline: {
    endpoint: ads.toggle,
    question: 'c2c.offlineOrder',
    said: 'c2c.offlineSuccess',
    isDone: (ad) => ad?.advertiseStatus === false,
  },
  online: {
    endpoint: ads.toggle,
    question: 'c2c.onlineOrder',
    said: 'c2c.onlineSuccess',
    isDone: (ad) => ad?.advertiseStatus === true,
  },
  pause: {
    endpoint: ads.pause,
    title: 'c2c.stopOrder',
    question: 'c2c.stopOrderTip',
    said: 'c2c.stopOrderSuccess',
    isDone: (ad) => ad?.advertiseTradeStatus === false,
  },
  resume: {
    endpoint: ads.pause,
    title: 'c2c.resumeOrder',
    question: 'c2c.resumeOrderTip',
    said: 'c2c.resumeOrderSuccess',
    isDone: (ad) => ad?.advertiseTradeStatus === true,
  },
  remove: {
    endpoint: ads.remove,
    question: 'c2c.delOrderTip',
    said: 'c2c.delOrderSuccess',
    isDone: (ad) => !ad,
  },
}
