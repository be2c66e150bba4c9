import { useTexts } from '../session/i18n'
import { explain } from '../views/dialog/confirm'

/**
 * Money was sent and no answer has come. Nobody sends it a second time without having looked: whoever asks for this
 * dialog shows the records after it.
 */
export const explainLoss = (): Promise<unknown> => {
  const { outcomeUnknown, showBills } = useTexts().value
  return explain({ text: outcomeUnknown, confirm: showBills })
}
