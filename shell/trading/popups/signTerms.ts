import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { call } from '../../requests/exchange'

/** The member agrees to the terms of contract trading. If that can't be done he is told why. */
export async function signTerms(id: number): Promise<boolean> {
  const answer = await call(account.signSwapTerm, { id })
  if (!succeeded(answer)) showError(answer)
  return succeeded(answer)
}
