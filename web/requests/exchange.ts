import { outboxNotices, repeatQuestion } from '@common/async/outcome'
import { type PreparedRequest, createClient, type ClientOptions } from '@common/backend/client'
import { type Endpoint, type Envelope, type ReplyOf, isLoginRequired } from '@common/backend/endpoint'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { onReconnect } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { translate } from '@common/texts/translate'
import { cookies, fetchChangeStatus, fetchRelayed, isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { dropSession, readMemberId, readSigningKey, readToken, renewToken } from './session'

/** The back end's names for languages; every other one it calls as the app does. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', en: 'en_US' }

/** What the user has chosen, else what his phone speaks. */
export const readLanguage = (): string => deviceStorage.language.get() || cookies.get('quon_sys_lang_code')

const readLocale = () => locales[readLanguage()] ?? readLanguage()

declare global {
  /** A host may name the line itself, with a "/" at its end. */
  var apiUrl: string | undefined
}

let confirm = async (_question: { text: string; confirm: string }): Promise<boolean> => true

/** The caller, who draws dialogs, says how the user is asked yes or no. */
export const confirmRepeatsBy = (way: typeof confirm): void => void (confirm = way)

const openOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => fetchChangeStatus(line(), key, age),
    memberId: readMemberId,
    watchForm() {
      const { hash } = location
      return () => location.hash === hash
    },
    whenSeen: async () => {},
    confirmRepeat: (entry) => confirm(repeatQuestion(entry)),
    notify: outboxNotices,
  })

/** Inside the app it holds what the page sends by itself. */
export let outbox = openOutbox()

/** Each test opens a page anew: what an earlier one has left unanswered isn't followed. */
export const resetOutbox = () => void (outbox = openOutbox())

/** Every screen asks the exchange so. */
export const call = createClient({
  send,
  address: line,
  token: readToken,
  headers(token) {
    const lang = readLocale()
    return { platform: 'APP', ...(token && { 'x-auth-token': token }), ...(lang && { lang }) }
  },
  signer: () => ({ id: readMemberId(), key: readSigningKey() }),
  language: (verb) => (verb === 'GET' ? readLanguage() : readLocale()),
  get outbox() {
    return outbox
  },
  omitsEmpty: true,
  onReconnect,
  findOtherLine,
  errorText: () => translate('networkError'),

  onResponse(reply, { authorization }, isCurrent) {
    // A late answer to an old session says nothing about the one that has begun since.
    if (isCurrent) {
      if (authorization) renewToken(authorization)
      else if (readToken() && isLoginRequired(reply)) dropSession()
    }
    if (reply.message) reply.msg = reply.message
  },
})

/** A file with its fields. `signal` calls it off. */
export const upload = <E extends Endpoint<unknown>>(endpoint: E, form: FormData, signal?: AbortSignal) =>
  call(endpoint as Endpoint<unknown>, form, signal) as Promise<ReplyOf<E>>

/** In place of an answer that never came. */
export const lost = (): Envelope<never> => ({ code: 500, msg: translate('networkError'), isLost: true })

/** Files go straight to where they belong. */
export async function send(
  { method, url, headers, type, body, key, isReadOnly }: PreparedRequest,
  signal: AbortSignal,
) {
  const isFile = body instanceof FormData
  const encoded = type === 'application/json' ? JSON.stringify(body) : formText((body ?? {}) as object)
  const response = isFile
    ? await fetch(url, { method, headers, body, signal, credentials: 'omit' })
    : await fetchRelayed(url, {
        method,
        headers: body ? { ...headers, 'content-type': `${type};charset=UTF-8` } : headers,
        body: body && encoded,
        key,
        isReadOnly,
        signal,
      })
  return {
    status: response.status,
    headers: Object.fromEntries(response.headers),
    text: await response.text(),
  } satisfies Awaited<ReturnType<ClientOptions['send']>>
}

let chosenLine: string | undefined

/** One line for the life of the page, until a host names another. */
function line(): string {
  chosenLine ??= deviceStorage.line.get() || readSettings().lines.at(-1) || ''
  return (globalThis.apiUrl || chosenLine).replace(/\/$/, '')
}

/** So long, in ms, the app may take to look at the lines. */
const patience = 8000
let seeking: Promise<void> | undefined

/** The app looks whether the line is dead. If it moves to another one, the page hears of that first. */
function findOtherLine(): Promise<void> {
  if (!isInApp) return Promise.resolve()
  seeking ??= new Promise((resolve) => {
    const timer = setTimeout(end, patience)
    const stop = expose('lineChecked', end)
    function end() {
      clearTimeout(timer)
      stop()
      seeking = undefined
      resolve()
    }
    post({ action: 'lineFails' })
  })
  return seeking
}

/** Records and lists inside are written as "name[part]" and "name[0]". */
function formText(fields: object): string {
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
