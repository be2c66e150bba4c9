import type { Envelope } from '@common/backend/endpoint'
import { showOutcome } from '@common/async/outcome'
import type { PageContext } from '@kit'
import { useTexts } from '../session/i18n'
import { explain } from '../views/dialog/confirm'

interface Form {
  page: Pick<PageContext, 'isShown'>
  /** Says that the money is on its way. */
  done: string
  /** Where the exchange gives no reason. */
  failed: string
  /** To the records, which show what has become of it. */
  showBills(): void
}

/** Shows how a transfer has ended. Where nobody knows, it leads to the records, unless the user has gone elsewhere. */
export async function showTransferOutcome(
  answer: Envelope,
  { page, done, failed, showBills }: Form,
): Promise<void> {
  if (!answer.isUnknown || !page.isShown())
    return void showOutcome({ ...answer, msg: answer.msg || failed }, done)
  const { outcomeUnknown, showBills: confirm } = useTexts().value
  if (!answer.isSilent) await explain({ text: outcomeUnknown, confirm })
  if (page.isShown()) showBills()
}
