import { isOutsideAddress } from '@common/texts/addresses'
import { toast } from '@common/halves/half'
import type { TextOf } from '@common/texts/web'
import { ways } from '@common/ways'
import { pages } from '@kit/page'

/** To the page on which a partner is paid, or the reason why there is none. */
export function payPartner(link: string | undefined, t: TextOf): void {
  if (isOutsideAddress(link)) pages.open(ways.desks.merchantPage({ url: link }))
  else toast(t('badPayLink'))
}
