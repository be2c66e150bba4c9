import { entrance } from '@common/backend/account'
import { type FieldsOf, wishing } from '@common/backend/endpoint'
import { call } from '@common/halves/half'

/**
 * Logs in with a code. It opens the account once: a guest who gives it again because the answer got lost means the same
 * log-in. With another code it is another one, or whoever holds the phone next would get the first one's session.
 */
export function giveCode(proof: FieldsOf<typeof entrance.loginByCode>) {
  const { way, reference, code } = proof
  return call(wishing([way, reference, code], entrance.loginByCode), proof)
}
