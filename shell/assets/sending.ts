import { succeeded, type Envelope } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { tellLater, tellOutcome } from '@common/asking/outcome'
import type { PageContext } from '@kit'
import { defineStore } from 'pinia'
import { useTexts } from '../session/i18n'
import { explain } from '../views/dialog/confirm'

/**
 * The member's money leaves an account once at a time, from the tap to the answer, whatever page he has gone to
 * meanwhile: `sending.run(() => call(…))`.
 */
export const useSending = defineStore('sending', useBusy)

interface Form {
  page: Pick<PageContext, 'isShown'>
  /** Says that the money is on its way; nothing where the form leads to a page that says so. */
  done: string
  /** Where the exchange gives no reason. */
  failed: string
  /** To the records, which tell what has become of a lost answer. */
  showBills(): void
}

/**
 * Tells how it has ended, wherever the member is. He doesn't send money a second time without having looked: after a lost
 * answer the records follow. A member who has gone elsewhere is left there.
 */
export async function tellSent(answer: Envelope, { page, done, failed, showBills }: Form): Promise<void> {
  if (!answer.isLost || !page.isShown())
    return void tellOutcome({ ...answer, msg: succeeded(answer) ? done : answer.msg || failed })
  tellLater(answer)
  const { outcomeUnknown, showBills: confirm } = useTexts().value
  await explain({ text: outcomeUnknown, confirm })
  if (page.isShown()) showBills()
}
