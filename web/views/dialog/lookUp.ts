import { untilLeft } from '@common/asking/busy'
import { pages } from '@kit/page'
import { useLanguage } from '../../session/useLanguage'
import { explain } from './ask'

/**
 * After money was sent and no answer came: it may have moved all the same, so the member doesn't send it again without
 * having looked. The list at `address` takes the place of the screen.
 */
export async function lookUp(address: string): Promise<undefined> {
  const { t } = useLanguage()
  await explain({ text: t('outcomeUnknown'), confirm: t('showBills') })
  pages.replace(address)
  return untilLeft
}
