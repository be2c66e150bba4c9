import { outboxNotices, repeatQuestion } from '@common/async/outcome'
import { type PreparedRequest, createClient, type ClientOptions } from '@common/backend/client'
import { type Endpoint, type Envelope, type ResponseOf, isLoginRequired } from '@common/backend/endpoint'
import { createOutbox } from '@common/backend/outbox'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { onReconnect } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { translate } from '@common/texts/translate'
import { cookies, encodeBody, fetchChangeStatus, fetchRelayed, isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'
import { dropSession, readMemberId, readSigningKey, readToken, renewToken } from './session'

/** Language codes that differ from the app's. */
const locales: Record<string, string> = { jp: 'ja_JP', kor: 'ko_KR', en: 'en_US' }

/** The chosen language, else that of the phone. */
export const readLanguage = (): string => deviceStorage.language.get() || cookies.get('quon_sys_lang_code')

const readLocale = () => locales[readLanguage()] ?? readLanguage()

declare global {
  /** Set by a host page to choose the line; ends with "/". */
  var apiUrl: string | undefined
}

let confirm = async (_question: { text: string; confirm: string }): Promise<boolean> => true

/** Sets the dialog that asks before a change is sent again. */
export const setRepeatDialog = (dialog: typeof confirm): void => void (confirm = dialog)

const openOutbox = () =>
  createOutbox({
    stored: deviceStorage.outbox,
    fetchStatus: (key, age) => fetchChangeStatus(readLine(), key, age),
    memberId: readMemberId,
    watchForm() {
      const { hash } = location
      return () => location.hash === hash
    },
    whenSeen: async () => {},
    confirmRepeat: (entry) => confirm(repeatQuestion(entry)),
    notify: outboxNotices,
  })

/** Inside the app it holds only what the page sends by itself. */
export let outbox = openOutbox()

/** For tests: drops what an earlier test left unanswered. */
export const resetOutbox = () => void (outbox = openOutbox())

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
      if (authorization) renewToken(authorization)
      else if (readToken() && isLoginRequired(reply)) dropSession()
    }
    if (reply.message) reply.msg = reply.message
  },
})

export const upload = <E extends Endpoint<unknown>>(endpoint: E, form: FormData, signal?: AbortSignal) =>
  call(endpoint as Endpoint<unknown>, form, signal) as Promise<ResponseOf<E>>

export const lostResponse = (): Envelope<never> => ({
  code: 500,
  msg: translate('networkError'),
  isLost: true,
})

/** Files are sent directly; everything else is relayed. */
export async function send(
  { method, url, headers, type, body, key, isReadOnly }: PreparedRequest,
  signal: AbortSignal,
) {
  const isFile = body instanceof FormData
  const allHeaders = body && !isFile ? { ...headers, 'content-type': `${type};charset=UTF-8` } : headers
  const response = isFile
    ? await fetch(url, { method, headers, body, signal, credentials: 'omit' })
    : await fetchRelayed(url, {
        method,
        headers: allHeaders,
        body: encodeBody({ body, headers: allHeaders }),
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

/** Keeps one line for the life of the page, unless a host names another. */
function readLine(): string {
  chosenLine ??= deviceStorage.line.get() || readSettings().lines.at(-1) || ''
  return (globalThis.apiUrl || chosenLine).replace(/\/$/, '')
}

const lineCheckTimeoutMs = 8000
let lineCheck: Promise<void> | undefined

/** Has the app check the line. If it switches, `lineChange` arrives before this resolves. */
function findOtherLine(): Promise<void> {
  if (!isInApp) return Promise.resolve()
  lineCheck ??= new Promise((resolve) => {
    const timer = setTimeout(end, lineCheckTimeoutMs)
    const stop = expose('lineChecked', end)
    function end() {
      clearTimeout(timer)
      stop()
      lineCheck = undefined
      resolve()
    }
    post({ action: 'lineFails' })
  })
  return lineCheck
}
