import type { Endpoint } from '@common/backend/endpoint'
import type { ExchangeUser, SecurityRecord } from '@common/records/member'
import type { TakesFile } from './body'
import type { Chance } from './chance'
import type { Clock } from './clock'
import type { Packed } from './packed'
import type { Wording } from './wording'

/**
 * What every area of the practice exchange stands on. An area is a function in a file of its own that takes the
 * frame and says what it answers: `export function marketsArea(context: Frame) { context.answer(...) }`.
 */
export interface Frame {
  readonly clock: Clock
  readonly chance: Chance
  /** The exchange's own log: the only place where the codes that it "sends" are shown. */
  log(line: string): void
  /** Answers everybody, guests too. A file is only read when `takesFile` lets it in by the fields before it. */
  answer<Fields, Answer>(
    endpoint: Endpoint<Fields, Answer>,
    handler: (call: Call<Fields>) => Answer | Refusal | void | Promise<Answer | Refusal | void>,
    takesFile?: TakesFile,
  ): void
  /** Answers members only; the frame refuses a missing, dead or expired session by itself. */
  answerMember<Fields, Answer>(
    endpoint: Endpoint<Fields, Answer>,
    handler: (call: MemberCall<Fields>) => Answer | Refusal | void | Promise<Answer | Refusal | void>,
  ): void
  /** Takes web sockets on every line whose path begins so. */
  socket(pathPrefix: string, accept: (peer: SocketPeer, path: string) => void): void
  /**
   * Answers a plain GET whose path begins so, outside all envelopes. `language` is the one that the caller's browser
   * likes best.
   */
  plain(
    pathPrefix: string,
    handler: (path: string, query: URLSearchParams, language: string) => PlainAnswer | Promise<PlainAnswer>,
  ): void
}

/** Fields as they arrive: texts, whatever they were on the other side. */
export interface Call<Fields> {
  readonly fields: { readonly [Name in keyof Fields]?: string }
  /** The parsed body: JSON, or a form's record with its lists, records and files. */
  readonly body: unknown
  /** The caller's language as he writes it, such as "zh_CN" or "en": `packOf` knows them all. */
  readonly language: string
  readonly member?: Member
  /** The session token as it came, whatever it is worth. */
  readonly token?: string
  /**
   * The object store as this caller reaches it, with a trailing "/": pictures of coins are `coinAmount/BTC.svg` there,
   * flags `country/CN.png`.
   */
  readonly objectStore: string
}

export interface MemberCall<Fields> extends Call<Fields> {
  readonly member: Member
}

/** One customer. Areas keep what they know of a member in maps of their own, by `user.id`. */
export interface Member {
  user: ExchangeUser
  security: SecurityRecord
}

export interface SocketPeer {
  send(text: string | Packed): void
  /** Bytes that the other side hasn't taken yet: a frequent sender skips a turn while they pile up. */
  readonly waiting: number
  close(code?: number, reason?: string): void
  onMessage(listener: (text: string) => void): void
  onClose(listener: () => void): void
}

export interface PlainAnswer {
  type: string
  body: string | Uint8Array
  status?: number
  /** Never changes, so that a client may keep it. */
  lasting?: boolean
}

export const notThere: PlainAnswer = { type: 'text/plain', body: 'Not found', status: 404 }

export class Refusal {
  constructor(
    readonly message: Wording,
    readonly code = 1,
    readonly data?: unknown,
    /** Of the HTTP answer. Only the object store says no by it. */
    readonly status = 200,
  ) {}
}

/** Says no, with a text that the app shows to its user. */
export const refuse = (message: Wording, code?: number, data?: unknown, status?: number) =>
  new Refusal(message, code, data, status)
