/*
 * Opens the form for a new ad only after the 'purchase' permission is confirmed and at least one
 * payment method of the member's own is found; without one, it offers the form for adding a
 * payment method instead.
 */
import { paymentMethods } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { call } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { checkPermission } from '../../verification/permission'
import { showError } from '@common/async/outcome'
import { useLanguage } from '../../session/useLanguage'
import { confirm } from '../../views/dialog/ask'

export async function openAdForm(): Promise<void> {
  if (!(await checkPermission('purchase'))) return
  const response = await call(paymentMethods.own)
  if (!succeeded(response)) return showError(response)
  // An empty list and missing data both fall through to the question below.
  if (response.data?.length) return pages.open(routes.c2c.adForm({}))
  const { t } = useLanguage()
  const options = { title: t('c2c.noAccount'), text: t('c2c.addPayment'), confirm: t('c2c.toAdd') }
  if (await confirm(options)) pages.open(routes.c2c.accountForm({}))
}
