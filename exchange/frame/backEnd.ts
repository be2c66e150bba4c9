import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import type { Endpoint, Envelope } from '@common/backend/endpoint'
import { isFields } from '@common/records/json'
import { WebSocketServer } from 'ws'
import type { WebSocket } from 'ws'
import type { Chance } from './chance'
import type { ExchangeClock } from './clock'
import { Refusal } from './frame'
import type { Call, Frame, MemberCall } from './frame'
import type { Sessions } from './sessions'
import { inLanguage } from './wording'
import type { Wording } from './wording'
import { readBody, textsOf } from './body'
import type { TakesFile } from './body'
import type { FaultBook } from './faults'
import { addressOf } from './listen'
import { onceOnly } from './once'
import { sameForAll } from './packed'
import { peerOf } from './peer'
import { Routes } from './routes'
import { allowOrigin, send, sendJson } from './sending'

export interface BackEndOptions {
  clock: ExchangeClock
  chance: Chance
  log: (line: string) => void
  sessions: Sessions
  faults: FaultBook
  /** The code that means success: 0 at the exchange, 200 at the platform. */
  success: number
  /** Where a caller who names this machine so finds the object store. */
  objectStore: (hostname: string) => string
  /**
   * Do web pages of this origin belong to the app? Any other site that is open in the same browser could send to the
   * sockets as well; programs on this machine name no origin.
   */
  isApp: (origin: string) => boolean
}

type AnyCall = Call<Record<string, string>>
interface Said {
  status: number
  body: unknown
}
type Handler = (call: AnyCall) => unknown
interface Operation {
  endpoint: Pick<Endpoint, 'bare' | 'isReadOnly'>
  membersOnly: boolean
  handler: Handler
  takesFile?: TakesFile
}

const done: Wording = {
  en: 'Success',
  zh_CN: '操作成功',
  zh_TW: '操作成功',
  jp: '完了しました',
  kor: '완료되었습니다',
  vn: 'Thành công',
}

/** Clients say which topics they want, and what they write to each other. */
const largestMessage = 64 * 1024

export type BackEnd = ReturnType<typeof openBackEnd>

/** One back end: what its areas answer, behind any number of ports. */
export function openBackEnd(options: BackEndOptions) {
  const { clock, chance, log, sessions, faults, success, objectStore, isApp } = options
  const operations = new Routes<Operation>()
  const idle = new Routes<null>()
  const plainAnswers: { prefix: string; handler: Parameters<Frame['plain']>[1] }[] = []
  const socketTakers: { prefix: string; accept: Parameters<Frame['socket']>[1] }[] = []
  const webSockets = new WebSocketServer({
    noServer: true,
    perMessageDeflate: sameForAll,
    maxPayload: largestMessage,
  })
  const open = new Map<WebSocket, number>()
  const once = onceOnly<Said>(clock)

  const take = (
    endpoint: Endpoint<never, never>,
    membersOnly: boolean,
    handler: Handler,
    takesFile?: TakesFile,
  ) => operations.add(endpoint.verb, endpoint.path, { endpoint, membersOnly, handler, takesFile })

  // The compiler has checked fields and answer against the endpoint; from here on they are texts and JSON.
  const context: Frame = {
    clock,
    chance,
    log,
    answer: (endpoint, handler, takesFile) =>
      take(endpoint as Endpoint<never, never>, false, handler as Handler, takesFile),
    answerMember: (endpoint, handler) =>
      take(
        endpoint as Endpoint<never, never>,
        true,
        (call) =>
          (handler as (call: MemberCall<Record<string, string>>) => unknown)(
            call as MemberCall<Record<string, string>>,
          ),
        endpoint.body === 'multipart' ? () => true : undefined,
      ),
    socket: (prefix, accept) => void socketTakers.push({ prefix, accept }),
    plain: (prefix, handler) => void plainAnswers.push({ prefix, handler }),
  }

  const envelope = (language: string, answer: unknown): Envelope => {
    const refused = answer instanceof Refusal
    const message = inLanguage(refused ? answer.message : done, language)
    return {
      code: refused ? answer.code : success,
      message,
      msg: message,
      data: refused ? answer.data : answer,
    }
  }

  /** `late`: so long, in ms, the exchange takes before it acts, whether or not the caller still waits for it. */
  async function answerCall(request: IncomingMessage, url: URL, late = 0): Promise<Said> {
    const language = (asked?: string) => asked || String(request.headers.lang ?? '') || 'zh_CN'
    const verb = request.method ?? 'GET'
    const found = operations.find(verb, url.pathname)
    if (!found && idle.find(verb, url.pathname)) return { status: 200, body: envelope(language(), null) }
    if (!found) return { status: 404, body: { code: 404, message: 'Not found', msg: 'Not found' } }

    const { endpoint, membersOnly, handler, takesFile } = found.handler
    const token = String(request.headers['x-auth-token'] ?? '') || undefined
    const caller =
      membersOnly || token ? sessions.recognise(token, url.searchParams.get('v') ?? undefined) : undefined
    const isTurnedAway = membersOnly && caller instanceof Refusal
    const body = await readBody(request, isTurnedAway ? undefined : takesFile)
    await faults.wait(late)
    const fields = textsOf({
      ...Object.fromEntries(url.searchParams),
      ...(isFields(body) && body),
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
    const act = async (): Promise<Said> => {
      clock.catchUp()
      const answer = isTurnedAway ? caller : await handler(call)
      return {
        status: answer instanceof Refusal ? answer.status : 200,
        body: endpoint.bare && !(answer instanceof Refusal) ? answer : envelope(call.language, answer),
      }
    }
    const key = request.headers['idempotency-key']
    if (!key || faults.ignoresKeys() || verb === 'GET' || endpoint.isReadOnly || isTurnedAway) return act()
    // A guest may get a session: only for the same proofs once more.
    const sender = call.member?.user.id ?? JSON.stringify(fields)
    return once([sender, verb, url.pathname, String(key)], act)
  }

  /** Answers one request that came in on a line, or on the one port of a back end without lines (0). */
  async function handle(request: IncomingMessage, response: ServerResponse, line: number): Promise<void> {
    allowOrigin(request, response)
    response.setHeader('Date', new Date(clock.now()).toUTCString())
    const { delay = 0, dead, mute, cut } = faults.ofLine(line)
    if (dead) return void request.socket.destroy()
    if (mute) return
    if (cut) return send(response, { status: 502, type: 'text/html', body: '<html>Bad gateway</html>' })
    await faults.wait(delay)
    if (request.method === 'OPTIONS') return void response.writeHead(204).end()

    const url = addressOf(request)
    const trouble = faults.takePath(url.pathname)
    const late = trouble?.kind === 'late' ? trouble.by : 0
    switch (trouble?.kind) {
      case 'silent':
        return
      case 'broken':
        return sendJson(response, 500, { code: 500, message: 'Internal error', msg: 'Internal error' })
      case 'garbled':
        return send(response, { type: 'text/html', body: '<html><body>Bad gateway</body></html>' })
      case 'refused':
      case 'expired':
      case 'ended': {
        const code = trouble.kind === 'expired' ? 401 : trouble.kind === 'ended' ? 4000 : (trouble.code ?? 1)
        const message = (trouble.kind === 'refused' && trouble.message) || 'Refused on demand'
        return sendJson(response, 200, { code, message, msg: message })
      }
    }

    const isRead = request.method === 'GET' || request.method === 'HEAD'
    if (isRead) {
      await faults.wait(late)
      const plain = plainAnswers.find(({ prefix }) => url.pathname.startsWith(prefix))
      if (plain)
        return send(response, await plain.handler(url.pathname, url.searchParams, likedLanguage(request)))
      // The probe that measures the lines asks for the address alone.
      if (url.pathname === '/') return send(response, { type: 'text/plain', body: 'ok' })
    }
    const { status, body } = await answerCall(request, url, isRead ? 0 : late)
    return sendJson(response, status, faults.written(url.pathname, body))
  }

  function upgrade(request: IncomingMessage, socket: Duplex, head: Buffer, line: number): void {
    const { origin } = request.headers
    if (origin !== undefined && !isApp(origin))
      return void socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n')
    const { pathname } = addressOf(request)
    const taker = socketTakers.find(({ prefix }) => pathname.startsWith(prefix))
    if (!taker || faults.ofLine(line).dead) return void socket.destroy()
    const isMute = () => Boolean(faults.ofLine(line).mute)
    if (isMute()) return
    webSockets.handleUpgrade(request, socket, head, (webSocket) => {
      open.set(webSocket, line)
      webSocket.on('close', () => open.delete(webSocket))
      webSocket.on('error', () => webSocket.terminate())
      const peer = peerOf(webSocket, socket, isMute, (error) => log(`${pathname} failed: ${describe(error)}`))
      taker.accept(peer, pathname)
    })
  }

  return {
    context,
    upgrade,
    handle: (request: IncomingMessage, response: ServerResponse, line = 0) =>
      void handle(request, response, line).catch((error: unknown) => {
        if (isHangUp(error)) return
        log(`${request.method} ${request.url?.split('?')[0]} failed: ${describe(error)}`)
        if (response.headersSent) response.destroy()
        else void sendJson(response, 500, { code: 500, message: 'Internal error', msg: 'Internal error' })
      }),
    /** Operations that the app has and never calls: they succeed and answer nothing, until an area takes them. */
    idle(verb: string, ...paths: string[]) {
      for (const path of paths) idle.add(verb, path, null)
    },
    dropSockets(line?: number) {
      for (const [socket, its] of open) if (line === undefined || its === line) socket.terminate()
    },
  }
}

/** "zh-CN,zh;q=0.9" is "zh_CN". */
const likedLanguage = ({ headers }: IncomingMessage) =>
  (headers['accept-language'] ?? '').split(/[,;]/)[0]?.replace('-', '_') || 'en'

/** Without the port. */
const hostnameOf = (request: IncomingMessage) => (request.headers.host ?? 'localhost').replace(/:\d+$/, '')

/** The caller has given up his own request: nothing is wrong here, and nobody waits for an answer. */
const isHangUp = (error: unknown) => error instanceof Error && 'code' in error && error.code === 'ECONNRESET'

/** A fault with the place where it happened, for the log. */
export const describe = (error: unknown) =>
  error instanceof Error ? (error.stack ?? error.message) : String(error)
