/*
 * Sends the signature of the terms with this id; when it returns false, the error has already been
 * shown.
 */
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { call } from '../../requests/exchange'

export async function signTerms(id: number): Promise<boolean> {
  const response = await call(account.signSwapTerm, { id })
  if (!succeeded(response)) showError(response)
  return succeeded(response)
}
