/*
 * Serves HTTP requests and WebSocket upgrades for operations that are registered through
 * `context`. `handle` applies the faults of the line, then those of the path, tries the plain
 * handlers for reads and leaves the rest to `executeCall`. That one finds the operation, checks
 * the session, reads the body and runs the handler, through the write cache if the request has an
 * idempotency key. A handler returns its data or a `Refusal`, and `envelope` gives both the same
 * outer shape. Sockets take the separate path through `upgrade` and are remembered with their line
 * until they close.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import type { Endpoint, Envelope } from '@common/backend/endpoint'
import { isRecord } from '@common/records/json'
import { WebSocketServer } from 'ws'
import type { WebSocket } from 'ws'
import type { Random } from './random'
import { hour } from './clock'
import type { Clock, ExchangeClock } from './clock'
import { Refusal } from './context'
import type { Call, ExchangeContext, MemberCall } from './context'
import type { Sessions } from './sessions'
import { inLanguage } from './wording'
import type { Wording } from './wording'
import { readBody, toStrings } from './body'
import type { TakesFile } from './body'
import type { FaultStore } from './faults'
import { parseUrl } from './listen'
import { compressionOptions } from './packedMessage'
import { createPeer } from './peer'
import { Routes } from './routes'
import { allowOrigin, send, sendJson } from './sendResponse'

export interface BackEndOptions {
  clock: ExchangeClock
  random: Random
  log: (line: string) => void
  sessions: Sessions
  faults: FaultStore
  /** 0 at the exchange, 200 at the platform. */
  success: number
  /** The address for clients that use this host name. */
  objectStore: (hostname: string) => string
  /** Other sites could also connect to the sockets. Programs on this machine send no origin. */
  isApp: (origin: string) => boolean
}

/**
 * Handlers of all endpoints share one table, so the names of their fields are lost here.
 */
type AnyCall = Call<Record<string, string>>
/**
 * The write cache keeps this form, before `formatResponse` is applied. A repeated write therefore
 * gets the response format that is set at that moment.
 */
interface HttpResult {
  status: number
  body: unknown
}
type Handler = (call: AnyCall) => unknown
/**
 * `bare` drops the envelope from successful answers, and `isReadOnly` keeps an operation out of
 * the write cache. Without `takesFile`, a multipart body above the form limit is discarded.
 */
interface Operation {
  endpoint: Pick<Endpoint, 'bare' | 'isReadOnly'>
  membersOnly: boolean
  handler: Handler
  takesFile?: TakesFile
}

const successText: Wording = {
  en: 'Success',
  zh_CN: '操作成功',
  zh_TW: '操作成功',
  jp: '完了しました',
  kor: '완료되었습니다',
  vn: 'Thành công',
}

/** Clients only send subscriptions and chat messages. */
const maxMessageBytes = 64 * 1024

export type BackEnd = ReturnType<typeof createBackEnd>

export function createBackEnd(options: BackEndOptions) {
  const { clock, random, log, sessions, faults, success, objectStore, isApp } = options
  const operations = new Routes<Operation>()
  // Consulted only if `operations` has no match, so a real handler wins over an idle entry for the
  // same path.
  const unusedOperations = new Routes<null>()
  const plainHandlers: { prefix: string; handler: Parameters<ExchangeContext['plain']>[1] }[] = []
  const socketHandlers: { prefix: string; accept: Parameters<ExchangeContext['socket']>[1] }[] = []
  const webSockets = new WebSocketServer({
    noServer: true,
    perMessageDeflate: compressionOptions,
    maxPayload: maxMessageBytes,
  })
  // The value is the line a socket came in on, which `dropSockets` compares.
  const openSockets = new Map<WebSocket, number>()
  const runOnce = createWriteCache<HttpResult>(clock)

  const addOperation = (
    endpoint: Endpoint<never, never>,
    membersOnly: boolean,
    handler: Handler,
    takesFile?: TakesFile,
  ) => operations.add(endpoint.verb, endpoint.path, { endpoint, membersOnly, handler, takesFile })

  // The compiler has checked fields and response against the endpoint. From here on they are untyped.
  const context: ExchangeContext = {
    clock,
    random,
    log,
    answer: (endpoint, handler, takesFile) =>
      addOperation(endpoint as Endpoint<never, never>, false, handler as Handler, takesFile),
    // The cast to `MemberCall` holds because `executeCall` doesn't run a members' handler if
    // authentication returned a `Refusal`. Multipart endpoints take files without looking at the
    // fields, since the session is checked before the body is read.
    answerMember: (endpoint, handler) =>
      addOperation(
        endpoint as Endpoint<never, never>,
        true,
        (call) =>
          (handler as (call: MemberCall<Record<string, string>>) => unknown)(
            call as MemberCall<Record<string, string>>,
          ),
        endpoint.body === 'multipart' ? () => true : undefined,
      ),
    socket: (prefix, accept) => void socketHandlers.push({ prefix, accept }),
    // The first registered prefix that matches wins, so a longer prefix has to be registered
    // before a shorter one that contains it.
    plain: (prefix, handler) => void plainHandlers.push({ prefix, handler }),
  }

  const envelope = (language: string, answer: unknown): Envelope => {
    // The class alone tells failure from success. A handler that returns `{ a: 1 }` with `success`
    // 200 leads to code 200 and that object as `data`, while a `Refusal` brings its own code,
    // message and data.
    const refused = answer instanceof Refusal
    const message = inLanguage(refused ? answer.message : successText, language)
    return {
      code: refused ? answer.code : success,
      message,
      msg: message,
      data: refused ? answer.data : answer,
    }
  }

  /** `late` delays the execution, in ms, even if the client no longer waits. */
  async function executeCall(request: IncomingMessage, url: URL, late = 0): Promise<HttpResult> {
    // Uses `||`, so that an empty field or header also falls through to the next choice.
    const language = (requested?: string) => requested || String(request.headers.lang ?? '') || 'zh_CN'
    const verb = request.method ?? 'GET'
    const found = operations.find(verb, url.pathname)
    if (!found && unusedOperations.find(verb, url.pathname))
      return { status: 200, body: envelope(language(), null) }
    if (!found) return { status: 404, body: { code: 404, message: 'Not found', msg: 'Not found' } }

    const { endpoint, membersOnly, handler, takesFile } = found.handler
    const token = String(request.headers['x-auth-token'] ?? '') || undefined
    // Open operations check a token too if one is sent, so that their handler can know the member.
    // If that token is refused, they go on as for a guest.
    const caller =
      membersOnly || token ? sessions.authenticate(token, url.searchParams.get('v') ?? undefined) : undefined
    const isRefused = membersOnly && caller instanceof Refusal
    // The body of a refused caller is still read, but without `takesFile`, so no large upload is
    // collected for it.
    const body = await readBody(request, isRefused ? undefined : takesFile)
    await faults.wait(late)
    // Later sources win: with `?id=1`, a body of `{"id":2}` and no `id` from the route, the field
    // is "2". Empty strings are dropped after merging, so an empty `id` in the body hides the one
    // in the query.
    const fields = toStrings({
      ...Object.fromEntries(url.searchParams),
      ...(isRecord(body) && body),
      ...found.values,
    })
    const call: AnyCall = {
      fields,
      body,
      language: language(fields.langCode),
      token,
      objectStore: objectStore(hostnameOf(request)),
      member: caller instanceof Refusal ? undefined : caller,
    }
    const act = async (): Promise<HttpResult> => {
      // Has to follow the waits above, because timers may have come due while the body was read.
      // The handler starts right after it, with no pause in which another timer could run.
      clock.catchUp()
      const answer = isRefused ? caller : await handler(call)
      return {
        status: answer instanceof Refusal ? answer.status : 200,
        body: endpoint.bare && !(answer instanceof Refusal) ? answer : envelope(call.language, answer),
      }
    }
    const key = request.headers['idempotency-key']
    // GET requests and read-only endpoints run each time. A refused session doesn't reach a
    // handler, so there is nothing to protect from repetition.
    if (!key || faults.ignoresKeys() || verb === 'GET' || endpoint.isReadOnly || isRefused) return act()
    // Guests have no id, so a repeated login has to contain the same fields.
    const sender = call.member?.user.id ?? JSON.stringify(fields)
    // The sender is part of the key, so two members who happen to send the same idempotency key
    // don't get each other's answers.
    return runOnce([sender, verb, url.pathname, String(key)], act)
  }

  /** `line` is 0 for a back end without lines. */
  async function handle(request: IncomingMessage, response: ServerResponse, line: number): Promise<void> {
    allowOrigin(request, response)
    // Node would fill in the system's time, which can differ from this clock.
    response.setHeader('Date', new Date(clock.now()).toUTCString())
    const { delay = 0, dead, mute, cut } = faults.faultOfLine(line)
    // The order decides if several faults are set: `dead` beats `mute`, and `mute` beats `cut`.
    // None of the three waits for `delay`.
    if (dead) return void request.socket.destroy()
    if (mute) return
    if (cut) return send(response, { status: 502, type: 'text/html', body: '<html>Bad gateway</html>' })
    await faults.wait(delay)
    // Preflight requests end before `nextFault`, or they would use up a fault that is meant for a
    // limited number of requests.
    if (request.method === 'OPTIONS') return void response.writeHead(204).end()

    const url = parseUrl(request)
    const fault = faults.nextFault(url.pathname)
    // A late request has no case below. It is only delayed and then handled as usual.
    const late = fault?.kind === 'late' ? fault.by : 0
    switch (fault?.kind) {
      case 'silent':
        return
      case 'broken':
        return sendJson(response, 500, { code: 500, message: 'Internal error', msg: 'Internal error' })
      case 'garbled':
        return send(response, { type: 'text/html', body: '<html><body>Bad gateway</body></html>' })
      case 'refused':
      case 'expired':
      case 'ended': {
        // These three arrive with HTTP status 200, so the client has to notice them by the code in
        // the body.
        const code = fault.kind === 'expired' ? 401 : fault.kind === 'ended' ? 4000 : (fault.code ?? 1)
        const message = (fault.kind === 'refused' && fault.message) || 'Refused on demand'
        return sendJson(response, 200, { code, message, msg: message })
      }
    }

    const isRead = request.method === 'GET' || request.method === 'HEAD'
    if (isRead) {
      // Reads wait here, which also delays the plain handlers, and then pass 0 on so that they
      // don't wait twice. Writes wait in `executeCall` after their body has arrived, so they are
      // still executed if the client disconnects meanwhile.
      await faults.wait(late)
      const plain = plainHandlers.find(({ prefix }) => url.pathname.startsWith(prefix))
      if (plain)
        return send(response, await plain.handler(url.pathname, url.searchParams, preferredLanguage(request)))
      // The app measures lines by requesting the root address.
      if (url.pathname === '/') return send(response, { type: 'text/plain', body: 'ok' })
    }
    const { status, body } = await executeCall(request, url, isRead ? 0 : late)
    return sendJson(response, status, faults.formatResponse(url.pathname, body))
  }

  function upgrade(request: IncomingMessage, socket: Duplex, head: Buffer, line: number): void {
    const { origin } = request.headers
    // An upgrade has a raw socket and no `ServerResponse`, so the status line is written by hand.
    if (origin !== undefined && !isApp(origin))
      return void socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n')
    const { pathname } = parseUrl(request)
    const socketHandler = socketHandlers.find(({ prefix }) => pathname.startsWith(prefix))
    if (!socketHandler || faults.faultOfLine(line).dead) return void socket.destroy()
    // A function instead of a value, so that the peer can ask again after the line's fault has
    // changed.
    const isMute = () => Boolean(faults.faultOfLine(line).mute)
    if (isMute()) return
    webSockets.handleUpgrade(request, socket, head, (webSocket) => {
      openSockets.set(webSocket, line)
      // Terminated sockets also emit "close", so `dropSockets` doesn't have to delete entries
      // itself.
      webSocket.on('close', () => openSockets.delete(webSocket))
      // Without a listener, an error such as a message above `maxPayload` would be thrown and
      // could end the process.
      webSocket.on('error', () => webSocket.terminate())
      const peer = createPeer(webSocket, socket, isMute, (error) =>
        log(`${pathname} failed: ${describeError(error)}`),
      )
      socketHandler.accept(peer, pathname)
    })
  }

  return {
    context,
    upgrade,
    // Callers get no promise, so every rejection has to be caught here.
    handle: (request: IncomingMessage, response: ServerResponse, line = 0) =>
      void handle(request, response, line).catch((error: unknown) => {
        if (isHangUp(error)) return
        log(`${request.method} ${request.url?.split('?')[0]} failed: ${describeError(error)}`)
        // Once headers are out, the status can't change any more. Cutting the connection shows the
        // client that the response is incomplete.
        if (response.headersSent) response.destroy()
        else void sendJson(response, 500, { code: 500, message: 'Internal error', msg: 'Internal error' })
      }),
    /** Registers operations without an implementation. They succeed and return nothing. */
    idle(verb: string, ...paths: string[]) {
      for (const path of paths) unusedOperations.add(verb, path, null)
    },
    dropSockets(line?: number) {
      // Compares with `undefined`, because 0 is a valid line and must not drop the sockets of all
      // lines.
      for (const [socket, socketLine] of openSockets)
        if (line === undefined || socketLine === line) socket.terminate()
    },
  }
}

/** Converts "zh-CN,zh;q=0.9" to "zh_CN". */
const preferredLanguage = ({ headers }: IncomingMessage) =>
  (headers['accept-language'] ?? '').split(/[,;]/)[0]?.replace('-', '_') || 'en'

/**
 * Turns "localhost:8080" into "localhost".
 */
const hostnameOf = (request: IncomingMessage) => (request.headers.host ?? 'localhost').replace(/:\d+$/, '')

/** The client has cancelled its request, which is no error here. */
const isHangUp = (error: unknown) => error instanceof Error && 'code' in error && error.code === 'ECONNRESET'

export const describeError = (error: unknown) =>
  error instanceof Error ? (error.stack ?? error.message) : String(error)

/**
 * Turned into JSON as a whole, so neighbouring parts can't run together and the number 7 differs
 * from the text "7".
 */
type WriteKey = readonly (string | number)[]

/** Repetitions within an hour get the first response, even if that is still pending. */
function createWriteCache<Answer>(clock: Clock) {
  /** The oldest first. */
  const cache = new Map<string, { at: number; answer: Promise<Answer> }>()

  return (key: WriteKey, write: () => Promise<Answer>): Promise<Answer> => {
    // Entries are in order of time, so the first young one ends the search. With entries from
    // minutes 0 and 40, a call at minute 61 deletes the first and stops at the second.
    for (const [name, { at }] of cache) {
      if (clock.now() - at < hour) break
      cache.delete(name)
    }
    const name = JSON.stringify(key)
    const answer = cache.get(name)?.answer ?? write()
    // Stores the promise before it settles, so a repetition during the write joins it instead of
    // starting another. A repetition doesn't renew `at`: the hour counts from the first request.
    if (!cache.has(name)) cache.set(name, { at: clock.now(), answer })
    return answer
  }
}
