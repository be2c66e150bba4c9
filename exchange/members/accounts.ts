import { account } from '@common/backend/account'
import { countryList } from './countries'
import type { ExchangeContext } from '../core/frame'
import type { Sessions } from '../core/sessions'

/** The session, and what the exchange knows of its member. */
export function accountsArea(frame: ExchangeContext, sessions: Sessions) {
  frame.answerMember(account.checkLogin, () => true)
  // Latency probes ask without a body, and without a session.
  frame.answerMember({ ...account.checkLogin, verb: 'GET' }, () => true)
  frame.answerMember(account.userInfo, ({ member }) => member.user)
  frame.answerMember(account.userSetting, ({ member }) => member.security)
  // A page may come here after the session has ended: that is no failure.
  frame.answer(account.logout, ({ token }) => sessions.end(token))

  frame.answer(account.countries, ({ objectStore }) =>
    countryList((twoCode) => `${objectStore}country/${twoCode}.png`),
  )
}
