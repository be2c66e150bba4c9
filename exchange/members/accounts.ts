import { account } from '@common/backend/account'
import { countryList } from './countries'
import type { ExchangeContext } from '../core/context'
import type { Sessions } from '../core/sessions'

export function serveAccounts(context: ExchangeContext, sessions: Sessions) {
  context.answerMember(account.checkLogin, () => true)
  // Latency probes send neither a body nor a session.
  context.answerMember({ ...account.checkLogin, verb: 'GET' }, () => true)
  context.answerMember(account.userInfo, ({ member }) => member.user)
  context.answerMember(account.userSetting, ({ member }) => member.security)
  // A page may log out after the session has ended.
  context.answer(account.logout, ({ token }) => sessions.end(token))

  context.answer(account.countries, ({ objectStore }) =>
    countryList((twoCode) => `${objectStore}country/${twoCode}.png`),
  )
}
