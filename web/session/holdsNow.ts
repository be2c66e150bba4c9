import { account } from '@common/backend/account'
import { call } from '@common/halves/half'
import { dataOf } from '@common/asking/outcome'
import type { SecurityRecord } from '@common/records/member'

/** Asks the exchange whether something is true of how the account is secured. Unknown while there is no line. */
export async function holdsNow(
  isTrue: (setting: SecurityRecord) => boolean | undefined,
): Promise<boolean | undefined> {
  const setting = await dataOf(call(account.userSetting))
  return setting && isTrue(setting)
}
