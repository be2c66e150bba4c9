/*
 * Builds the client with which the web pages call the exchange, from the line, session, language,
 * outbox and transport that neighbouring modules provide. Most options are functions, so a call
 * made after a login or a language change uses the new values. Responses flow back through
 * `onResponse`, which updates the session before the caller sees the reply.
 */
import { createClient } from '@common/backend/client'
import { type Endpoint, type Envelope, type ResponseOf, isLoginRequired } from '@common/backend/endpoint'
import { onReconnect } from '@common/runtime/runtime'
import { translate } from '@common/texts/translate'
import { readLanguage, readLocale } from './language'
import { findOtherLine, readLine } from './line'
import { outbox } from './outbox'
import { send } from './send'
import { dropSession, readMemberId, readSigningKey, readToken, renewToken } from './session'

/** The text for the user is `message`, if there is one. Screens read `msg`. */
export function preferMessage(reply: { msg?: unknown; message?: unknown }): void {
  if (reply.message) reply.msg = reply.message
}

export const call = createClient({
  send,
  address: readLine,
  token: readToken,
  headers(token) {
    const lang = readLocale()
    return { platform: 'APP', ...(token && { 'x-auth-token': token }), ...(lang && { lang }) }
  },
  signer: () => ({ id: readMemberId(), key: readSigningKey() }),
  language: (verb) => (verb === 'GET' ? readLanguage() : readLocale()),
  // A getter, because `resetOutbox` replaces the exported outbox and a copied reference would keep
  // the old one.
  get outbox() {
    return outbox
  },
  omitsEmpty: true,
  onReconnect,
  findOtherLine,
  errorText: () => translate('networkError'),

  onResponse(reply, { authorization }, isCurrent) {
    // A late response to an old session must not change the current one.
    if (isCurrent) {
      // A renewed token wins over the code: a reply with code 4000 and a new token keeps the
      // session.
      if (authorization) renewToken(authorization)
      else if (readToken() && isLoginRequired(reply)) dropSession()
    }
    preferMessage(reply)
  },
})

export const upload = <E extends Endpoint<unknown>>(endpoint: E, form: FormData, signal?: AbortSignal) =>
  call(endpoint as Endpoint<unknown>, form, signal) as Promise<ResponseOf<E>>

export const lostResponse = (): Envelope<never> => ({
  code: 500,
  msg: translate('networkError'),
  isLost: true,
})
