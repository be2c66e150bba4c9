/*
 * Submits a transaction password and checks the toast: a lost response must show the text for an
 * unknown outcome, a refusal the backend's own message.
 */
import { webTexts } from '@common/texts/web'
import { expect, test } from 'vitest'
import { notice } from '../page/toast'
import { useRootStore } from '../session/rootStore'
import { testPage } from '../testing'
import { useTransactionPassword } from './useTransactionPassword'

test.each([
  ['is lost', undefined, webTexts('en').outcomeUnknown],
  ['is a refusal', { body: { code: 1, msg: 'No' } }, 'No'],
])('shows the outcome when the response %s', async (_, response, text) => {
  testPage(() => response)
  useRootStore().setLanguage(webTexts('en'))
  notice.value = undefined
  const { input, submit } = useTransactionPassword()
  // Enough input for the mode 'set', which asks for neither the old password nor a code.
  input.newPassword = input.repeated = 'Payment12'
  await submit()
  expect(notice.value).toMatchObject({ text })
})
