/*
 * Shows the common dialog, either as a question with a cancel button or as a plain notice.
 */
import { translate } from '@common/texts/translate'
import { openPopup } from '../openPopup'
import { popups } from '../popups'

interface DialogOptions {
  title?: string
  text?: string
  confirm?: string
}

/**
 * Compares with undefined because the dialog's own answer may be false, which still confirms.
 * Closing it without an answer gives false.
 */
export const confirm = async ({ title, text, confirm: confirmTxt }: DialogOptions): Promise<boolean> =>
  (await openPopup(popups.dialog, {
    type: 'common',
    title,
    commonContent: text,
    confirmTxt,
    showCancel: true,
  })) !== undefined

export const explain = ({
  title,
  text,
  confirm: confirmTxt = translate('okay'),
}: DialogOptions): Promise<unknown> =>
  openPopup(popups.dialog, { type: 'common', title, commonContent: text, confirmTxt })
