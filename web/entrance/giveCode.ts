import { entrance } from '@common/backend/account'
import { type FieldsOf, under } from '@common/backend/endpoint'
import { insist } from '@common/asking/outcome'
import { call } from '@common/halves/half'
import { orderKeys } from '../deals/orderKeys'

const { keyFor, settle } = orderKeys()

/** Logs in with a code. It opens the account once: who gives it again because the answer got lost means the same log-in. */
export async function giveCode(proof: FieldsOf<typeof entrance.loginByCode>) {
  const { key } = keyFor(proof)
  const answer = await insist(() => call(under(key, entrance.loginByCode), proof))
  if (!answer.isLost) settle()
  return answer
}
