/*
 * Opens the partner page for a link that `isOutsideAddress` accepts, and otherwise shows a toast
 * about the bad link.
 */
import { isOutsideAddress } from '@common/texts/addresses'
import { toast } from '@common/runtime/runtime'
import type { Translate } from '@common/texts/web'
import { routes } from '@common/routes'
import { pages } from '@kit/page'

export function payPartner(link: string | undefined, t: Translate): void {
  if (isOutsideAddress(link)) pages.open(routes.desks.partnerPage({ url: link }))
  else toast(t('badPayLink'))
}
