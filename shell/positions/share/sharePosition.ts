import { succeeded, type Envelope } from '@common/backend/endpoint'
import type { ShareCard } from '@common/records/orders'
import { askPopup } from '../../views/askPopup'
import { tellRefusal } from '../../views/outcome'

const popups = '/pages/exchange/components/trade'

/** Asks what a picture of the position may tell, then shows it. */
export async function sharePosition(ask: () => Promise<Envelope<ShareCard>>): Promise<void> {
  const kind = await askPopup<0 | 1>(`${popups}/share-select`, { eventName: 'slectShare' })
  if (kind === undefined) return
  const answer = await ask()
  if (succeeded(answer))
    void askPopup(`${popups}/share-bottom`, { shareData: { ...answer.data, showProfit: kind === 1 } })
  else tellRefusal(answer)
}
