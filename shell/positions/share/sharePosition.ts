import { succeeded, type Envelope } from '@common/backend/endpoint'
import type { ShareCard } from '@common/records/orders'
import { askedHere, askPopup } from '../../views/askPopup'
import { showError } from '@common/asking/outcome'
import { popups } from '../../views/popups'
import { positionPopups } from '../popups'

/** Asks what a picture of the position may tell, then shows it. */
export async function sharePosition(ask: () => Promise<Envelope<ShareCard>>): Promise<void> {
  const kind = await askPopup(positionPopups.shareKind)
  if (kind === undefined) return
  const isWanted = askedHere()
  const answer = await ask()
  if (!isWanted()) return
  if (succeeded(answer) && answer.data)
    void askPopup(popups.share, { shareData: { ...answer.data, showProfit: kind === 1 } })
  else showError(answer)
}
