import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { dataOf, outcomeOfStep, tellRefusal } from '@common/asking/outcome'
import { call } from '../../requests/exchange'

/** The member agrees to the terms of contract trading. If that can't be done he is told why. */
export async function signTerms(id: number): Promise<boolean> {
  const answer = await outcomeOfStep(call(account.signSwapTerm, { id }), async () => {
    const now = await dataOf(call(account.userSetting))
    return now && now.swapSignDisclaimer === 1
  })
  if (!succeeded(answer)) tellRefusal(answer)
  return succeeded(answer)
}
