import { type Envelope, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { call, usePage } from '@common/halves/half'
import { computed, shallowReactive } from 'vue'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { type Announcement, announced, rowsOf, timeUntil } from './listings'

/** New coins, and when they can be traded. */
export function useListings() {
  const coming = useFirstLoad(askForAnnouncements)
  const ranking = useFirstLoad(() => call(markets.rankList, { topType: 'NEW_COIN', pageSize: 20 }))

  usePage().onReturn(() => {
    void coming.renew()
    void ranking.renew()
  })

  /** Those whose count-down has ended on this screen. */
  const opened = shallowReactive(new Set<string>())
  const isOpen = (coin: Announcement) => opened.has(coin.unit) || !timeUntil(coin)

  function open({ unit }: Announcement): void {
    if (opened.has(unit)) return
    opened.add(unit)
    void ranking.renew()
  }

  return {
    coming,
    ranking,
    rows: computed(() => rowsOf(ranking.data ?? [], coming.data ?? [], isOpen)),
    isOpen,
    open,
  }
}

async function askForAnnouncements(): Promise<Envelope<Announcement[]>> {
  const answer = await call(markets.newCoins)
  if (!succeeded(answer)) return { ...answer, data: undefined }
  return { code: 0, data: answer.data ? announced(answer.data) : [] }
}
