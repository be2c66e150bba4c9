import { kept } from '@common/halves/kept'
import { anyOf } from './anyOf'
import { withQuery } from '@common/texts/addresses'
import {
  type Call,
  type Endpoint,
  type Envelope,
  fillPath,
  type Given,
  readReply,
  type ReplyOf,
  wantsLogin,
} from '@common/backend/endpoint'
import { onNewWay } from '@common/halves/half'
import { readSettings } from '@common/halves/settings'
import { signedNow } from '@common/backend/signing'
import { say } from '@common/texts/say'
import { cookies, fetchRelayed } from '@kit/page'
import { dropSession, keepSession, readMemberId, readSigningKey, readToken } from './session'

type Fields = Record<string, unknown>
type Query = Parameters<typeof withQuery>[1]

const patience = 30_000

/** The back end's names for languages; every other one it calls as the app does. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', en: 'en_US' }

/** What the user has chosen, else what his phone speaks. */
export const readLanguage = (): string => kept.language.get() || cookies.get('quon_sys_lang_code')

declare global {
  /** A host may name the line itself, with a "/" at its end. */
  var apiUrl: string | undefined
}

/**
 * The only road to the exchange: `await call(markets.rankList)`. It always resolves to an answer: what the exchange says,
 * or that nothing came back (`isLost`), with words for the user.
 */
export const call = ((endpoint, ...fields) => send(endpoint, ...fields).catch(lost)) as Call

/** The same, but rejects when no answer came. */
export const send = <E extends Endpoint<unknown>>(endpoint: E, ...[fields]: Given<E>): Promise<ReplyOf<E>> =>
  (endpoint.isQuestion ? repeated : request)(endpoint, { ...(fields as Fields | undefined) }) as Promise<
    ReplyOf<E>
  >

/** A file with its fields. `signal` calls it off. */
export const upload = <E extends Endpoint<unknown>>(endpoint: E, form: FormData, signal?: AbortSignal) =>
  request(endpoint, {}, form, signal).catch(lost) as Promise<ReplyOf<E>>

/** In place of an answer that never came. */
export const lost = (): Envelope<never> => ({ code: 500, msg: say('networkError'), isLost: true })

/**
 * Questions that wait while another way is found are put again: what waits for a silent line keeps others from being
 * asked at all.
 */
async function repeated(endpoint: Endpoint<unknown>, fields: Fields): Promise<unknown> {
  const left = new AbortController()
  const stop = onNewWay(() => left.abort())
  try {
    return await request(endpoint, fields, undefined, left.signal)
  } catch (failure) {
    if (left.signal.aborted) return await repeated(endpoint, fields)
    throw failure
  } finally {
    stop()
  }
}

async function request(
  endpoint: Endpoint<unknown>,
  fields: Fields,
  form?: FormData,
  signal?: AbortSignal,
): Promise<unknown> {
  const { verb } = endpoint
  const { path, rest } = fillPath(endpoint, fields)
  const token = readToken()
  const language = readLanguage()
  const locale = locales[language] ?? language

  const headers: Record<string, string> = { platform: 'APP' }
  if (token) headers['x-auth-token'] = token
  if (locale) headers.lang = locale

  let query: Query = { v: signedNow(readMemberId(), readSigningKey()) }
  let body: string | undefined
  if (verb === 'GET')
    query = { ...query, ...(!rest.langCode && language && { langCode: language }), ...(rest as Query) }
  else if (!form && verb !== 'DELETE') {
    const filled = verb === 'POST' ? complete(rest, locale) : rest
    const isForm = endpoint.body === 'form'
    body = isForm ? formText(filled) : JSON.stringify(filled)
    headers['content-type'] = `application/${isForm ? 'x-www-form-urlencoded' : 'json'};charset=UTF-8`
  }

  const timeout = AbortSignal.timeout(patience)
  const options = { method: verb, headers, signal: anyOf(signal ? [signal, timeout] : [timeout]) }
  const address = withQuery(line() + path.replace(/^\//, ''), query)
  const response = await (form
    ? fetch(address, { ...options, body: form, credentials: 'omit' })
    : fetchRelayed(address, { ...options, body, key: endpoint.key }))
  if (!response.ok) throw new Error(`the exchange answered with status ${response.status}`)
  return readReply(endpoint, heard(await response.json(), response.headers.get('authorization'), token))
}

/** Keeps up with the session; `token` is the one that the request went out with. */
function heard(reply: unknown, renewed: string | null, token: string): unknown {
  const answer = typeof reply === 'object' && reply ? (reply as Fields) : {}
  // A late answer to an old session says nothing about the one that has begun since.
  if (token === readToken()) {
    if (renewed) keepSession({ token: renewed })
    else if (token && wantsLogin(answer)) dropSession()
  }
  if (answer.message) answer.msg = answer.message
  return reply
}

let chosenLine: string | undefined

/** One line for the life of the page, with a "/" at its end. */
function line(): string {
  if (globalThis.apiUrl) return globalThis.apiUrl
  chosenLine ??= kept.line.get() || `${readSettings().lines.at(-1) ?? ''}/`
  return chosenLine
}

/** An empty field and a missing one mean the same to the exchange, so only filled ones travel. */
function complete(fields: Fields, langCode: string): Fields {
  const filled = Object.entries(fields).filter(([, value]) => value != null && value !== '')
  return { ...(langCode && { langCode }), ...Object.fromEntries(filled) }
}

/** Records and lists inside are written as "name[part]" and "name[0]". */
function formText(fields: Fields): string {
  const pairs: string[] = []
  const add = (name: string, value: unknown): void => {
    if (value == null) return
    if (typeof value !== 'object')
      pairs.push(`${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    else for (const [part, inner] of Object.entries(value)) add(`${name}[${part}]`, inner)
  }
  for (const [name, value] of Object.entries(fields)) add(name, value)
  return pairs.join('&')
}
