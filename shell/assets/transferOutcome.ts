import type { Envelope } from '@common/backend/endpoint'
import { showOutcome } from '@common/async/outcome'
import type { PageContext } from '@kit'
import { useTexts } from '../session/i18n'
import { explain } from '../views/dialog/confirm'

interface OutcomeOptions {
  page: Pick<PageContext, 'isShown'>
  done: string
  /** Shown after a refusal without a reason. */
  failed: string
  showBills(): void
}

/** If the outcome is unknown, opens the records, unless the user has left the page. */
export async function showTransferOutcome(
  response: Envelope,
  { page, done, failed, showBills }: OutcomeOptions,
): Promise<void> {
  if (!response.isUnknown || !page.isShown())
    return void showOutcome({ ...response, msg: response.msg || failed }, done)
  const { outcomeUnknown, showBills: confirm } = useTexts().value
  if (!response.isSilent) await explain({ text: outcomeUnknown, confirm })
  if (page.isShown()) showBills()
}
