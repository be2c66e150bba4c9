import { insist } from '@common/asking/outcome'
import { entrance } from '@common/backend/account'
import type { FieldsOf } from '@common/backend/endpoint'
import { call } from '@common/halves/half'

/**
 * Logs in with a code. It opens the account once: a guest who gives it again because the answer got lost means the same
 * log-in.
 */
export const giveCode = (proof: FieldsOf<typeof entrance.loginByCode>) =>
  insist(() => call(entrance.loginByCode, proof))
