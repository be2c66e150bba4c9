import type { Endpoint } from '@common/backend/endpoint'
import type { ExchangeUser, SecurityRecord } from '@common/records/member'
import type { TakesFile } from './body'
import type { Random } from './random'
import type { Clock } from './clock'
import type { PackedMessage } from './packedMessage'
import type { Wording } from './wording'

/** The `serve…` functions register their handlers here. */
export interface ExchangeContext {
  readonly clock: Clock
  readonly random: Random
  /** Also shows the codes that would be sent by mail or phone. */
  log(line: string): void
  /** A file is read only if `takesFile` accepts the fields before it. */
  answer<Fields, Answer>(
    endpoint: Endpoint<Fields, Answer>,
    handler: (call: Call<Fields>) => Answer | Refusal | void | Promise<Answer | Refusal | void>,
    takesFile?: TakesFile,
  ): void
  /** Missing and expired sessions are refused automatically. */
  answerMember<Fields, Answer>(
    endpoint: Endpoint<Fields, Answer>,
    handler: (call: MemberCall<Fields>) => Answer | Refusal | void | Promise<Answer | Refusal | void>,
  ): void
  socket(pathPrefix: string, accept: (peer: SocketPeer, path: string) => void): void
  /** Without an envelope. `language` is the browser's preferred one. */
  plain(
    pathPrefix: string,
    handler: (
      path: string,
      query: URLSearchParams,
      language: string,
    ) => PlainResponse | Promise<PlainResponse>,
  ): void
}

export interface Call<Fields> {
  readonly fields: { readonly [Name in keyof Fields]?: string }
  /** The parsed body: JSON, or a form with its lists, records and files. */
  readonly body: unknown
  /** As sent by the client, such as "zh_CN" or "en". `packOf` maps it to a dictionary. */
  readonly language: string
  readonly member?: Member
  /** The session token as sent, valid or not. */
  readonly token?: string
  /** Ends with "/". Coin icons are at "coins/BTC.svg", flags at "country/CN.png". */
  readonly objectStore: string
}

export interface MemberCall<Fields> extends Call<Fields> {
  readonly member: Member
}

/** Each subject stores its further data in maps by `user.id`. */
export interface Member {
  user: ExchangeUser
  security: SecurityRecord
}

export interface SocketPeer {
  send(text: string | PackedMessage): void
  /** Frequent senders skip messages while this grows. */
  readonly bufferedBytes: number
  close(code?: number, reason?: string): void
  onMessage(listener: (text: string) => void): void
  onClose(listener: () => void): void
}

export interface PlainResponse {
  type: string
  body: string | Uint8Array
  status?: number
  isImmutable?: boolean
}

export const notFound: PlainResponse = { type: 'text/plain', body: 'Not found', status: 404 }

export class Refusal {
  constructor(
    readonly message: Wording,
    readonly code = 1,
    readonly data?: unknown,
    /** The HTTP status. Only the object store uses others than 200. */
    readonly status = 200,
  ) {}
}

export const refuse = (message: Wording, code?: number, data?: unknown, status?: number) =>
  new Refusal(message, code, data, status)
