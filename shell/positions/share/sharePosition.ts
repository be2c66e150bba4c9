/*
 * Asks for the kind of picture, fetches the card and opens the share popup or shows the error.
 */
import { succeeded, type Envelope } from '@common/backend/endpoint'
import type { ShareCard } from '@common/records/orders'
import { promptGuard, openPopup } from '../../views/openPopup'
import { showError } from '@common/async/outcome'
import { popups } from '../../views/popups'
import { positionPopups } from '../popups'

export async function sharePosition(fetchCard: () => Promise<Envelope<ShareCard>>): Promise<void> {
  const kind = await openPopup(positionPopups.shareKind)
  if (kind === undefined) return
  // Created before the request, so the check afterwards covers the time spent waiting. If it
  // fails, even an error isn't shown.
  const canPrompt = promptGuard()
  const response = await fetchCard()
  if (!canPrompt()) return
  if (succeeded(response) && response.data)
    void openPopup(popups.share, { shareData: { ...response.data, showProfit: kind === 1 } })
  else showError(response)
}
