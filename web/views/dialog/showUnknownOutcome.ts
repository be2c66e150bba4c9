import { untilPageCloses } from '@common/async/busy'
import type { Envelope } from '@common/backend/endpoint'
import { pages } from '@kit/page'
import { useLanguage } from '../../session/useLanguage'
import { explain } from './ask'

/** After a change with an unknown outcome: opens the page that shows it, which is `address` or the previous page. */
export async function showUnknownOutcome(
  { isSilent }: Envelope,
  address?: string,
  confirm?: string,
): Promise<undefined> {
  const { t } = useLanguage()
  if (!isSilent)
    await explain({ text: t('outcomeUnknown'), ...(address && { confirm: confirm ?? t('showBills') }) })
  if (address) pages.replace(address)
  else pages.back()
  return untilPageCloses
}
