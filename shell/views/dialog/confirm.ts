import { translate } from '@common/texts/translate'
import { openPopup } from '../openPopup'
import { popups } from '../popups'

interface Question {
  title?: string
  text?: string
  /** Label of the button that goes on, where it says more than the usual one. */
  confirm?: string
}

/** Asks a person yes or no. Closing the dialog is a no. */
export const confirm = async ({ title, text, confirm: confirmTxt }: Question): Promise<boolean> =>
  (await openPopup(popups.dialog, {
    type: 'common',
    title,
    commonContent: text,
    confirmTxt,
    showCancel: true,
  })) !== undefined

/** Explains something, in a dialog with a single button. */
export const explain = ({
  title,
  text,
  confirm: confirmTxt = translate('okay'),
}: Question): Promise<unknown> =>
  openPopup(popups.dialog, { type: 'common', title, commonContent: text, confirmTxt })
