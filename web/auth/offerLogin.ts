/*
 * Asks someone whose phone number or mail address is already registered whether to log in instead,
 * and replaces the page with the login if so.
 */
import { interpolate } from '@common/texts/interpolate'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { saveExistingName, type ExistingName } from '../fields/account/existingAccount'
import { useLanguage } from '../session/useLanguage'
import { confirm } from '../views/dialog/ask'

export const accountExistsCode = 5001

export async function offerLogin(existing: ExistingName): Promise<void> {
  const { t } = useLanguage()
  // Stored before the question, so the name is kept even if the answer is no.
  saveExistingName(existing)
  const text = interpolate(t('haveRegister'), {
    type: t(existing.kind === 'phone' ? 'shoujihaoma' : 'mailbox'),
  })
  if (await confirm({ text, confirm: t('verifyP.toLogin') }))
    pages.replace(routes.auth.login({ type: existing.kind, loginType: '2' }))
}
