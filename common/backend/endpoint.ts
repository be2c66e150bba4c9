/**
 * One description of an endpoint serves its client and the practice exchange: verb, path, where the fields go and
 * what comes back. `Fields` and `Answer` exist only for the compiler.
 */
export interface Endpoint<
  Fields = NoFields,
  Answer = unknown,
  Bare extends boolean = boolean,
> extends EndpointOptions<Fields, Answer> {
  readonly verb: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** Parts in braces are filled from the fields of the same name. */
  readonly path: string
  readonly body: 'none' | 'form' | 'json' | 'multipart'
  /** Answers its payload itself, without an envelope. */
  readonly bare: Bare
  readonly types?: { fields: Fields; answer: Answer }
}

/** A call site can set some of them, too: `call({ ...contracts.open, fingerprint }, order)`. */
export interface EndpointOptions<Fields = NoFields, Answer = unknown> {
  /** Fields that the back end gets where a caller leaves them out. */
  readonly defaults?: Partial<Fields>
  /** Checks the payload of a success, and may correct it. Returns nothing for what isn't the promised type. */
  readonly parse?: (given: unknown) => Answer | undefined
  /** Changes nothing, so equal requests share one response, and a lost one is sent again. */
  readonly isReadOnly?: boolean
  /** The app fetches the member's balances again afterwards. */
  readonly movesMoney?: true
  /** A change without it is forgotten when its page closes. */
  readonly tracking?: Tracking
  /** What the user has asked for, where the fields hold more than that, such as a price that moves on. */
  readonly fingerprint?: unknown
  /** Replaces the general notice where the user has left the form. Never stored. */
  readonly successText?: string
}

/**
 * How the outbox follows a change until the user knows its outcome:
 * - `repeatable`: an order. The user may want the same again.
 * - `once`: turns a switch, or ends what it is about. Sent twice, it would be refused, or undone.
 * - `lastWins`: writes something anew, so each is sent after the one before has an outcome.
 * - `secret`: once, and holds a password, so nothing is stored.
 */
export type Tracking = 'repeatable' | 'once' | 'lastWins' | 'secret'

export type NoFields = object

export type FieldsOf<E> = E extends Endpoint<infer Fields, unknown> ? Fields : never
export type AnswerOf<E> = E extends Endpoint<infer _, infer Answer> ? Answer : never

/** What a back end says about a call. `data` is there only when the call has one to give. */
export interface Envelope<Data = unknown> {
  code: number
  msg?: string
  message?: string
  data?: Data
  /** No answer has come. What was asked for hasn't happened, unless the outcome `isUnknown`. */
  isLost?: true
  /** Nobody knows what has become of a change. */
  isUnknown?: true
  /** The user knows already, or another one has logged in: nothing is shown. */
  isSilent?: true
}

/** What a call resolves with: a bare payload can always be an envelope instead, which then says what failed. */
export type ReplyOf<E> =
  E extends Endpoint<infer _, infer Answer, true> ? Answer | Envelope : Envelope<AnswerOf<E>>

type CreateEndpoint<Bare extends boolean> = <Fields = NoFields, Answer = unknown>(
  path: string,
  options?: EndpointOptions<Fields, Answer>,
) => Endpoint<Fields, Answer, Bare>

const endpointWith =
  <Bare extends boolean>(
    verb: Endpoint['verb'],
    body: Endpoint['body'],
    bare: Bare,
    isReadOnly = false,
  ): CreateEndpoint<Bare> =>
  (path, options) => ({ verb, path, body, bare, isReadOnly, ...options })

export const get = endpointWith('GET', 'none', false, true)
export const form = endpointWith('POST', 'form', false)
/** A read that this back end takes as a form. */
export const queryForm = endpointWith('POST', 'form', false, true)
export const json = endpointWith('POST', 'json', false)
export const put = endpointWith('PUT', 'json', false)
export const remove = endpointWith('DELETE', 'none', false)
export const multipart = endpointWith('POST', 'multipart', false)
/** Market data comes without an envelope. */
export const bareGet = endpointWith('GET', 'none', true, true)
export const bareForm = endpointWith('POST', 'form', true, true)

/**
 * Adds the call's defaults to its fields, fills the braces of its path, URL-encoded, and returns the fields that are
 * left for the query or the body.
 */
export function fillPath(
  { path, defaults }: Pick<Endpoint, 'path' | 'defaults'>,
  fields: object = {},
): { path: string; rest: Record<string, unknown> } {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  const rest: Record<string, unknown> = { ...defaults, ...Object.fromEntries(given) }
  const filled = path.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = rest[name]
    delete rest[name]
    return encodeURIComponent(String(value ?? ''))
  })
  return { path: filled, rest }
}

/** Is it an envelope? A bare record never has a `code` of its own. */
export const hasCode = (reply: unknown): reply is { code: unknown } =>
  typeof reply === 'object' && reply !== null && 'code' in reply

/** A refusal, a lost connection and an answer that isn't JSON are all not a success. */
export function succeeded<Reply, Code extends number = 0>(
  answer: Reply,
  successCode = 0 as Code,
): answer is Reply & Envelope & { code: Code } {
  return typeof answer === 'object' && answer !== null && 'code' in answer && answer.code === successCode
}

/** True when all have gone well, or else how the first of the others has. */
export const allOf = (outcomes: readonly (boolean | Envelope)[]): boolean | Envelope =>
  outcomes.find((outcome) => outcome !== true && !succeeded(outcome)) ?? true

/** Does the exchange want a log-in first: of a guest, or of a member whose session it has ended? */
export const isLoginRequired = (answer: { code?: unknown } | undefined): boolean =>
  [401, 4000].includes(Number(answer?.code))

/** Was a bare list really answered? A failure arrives in its place as an envelope. */
export function isList(answer: unknown): answer is unknown[] {
  return Array.isArray(answer)
}

/**
 * The rows of an answered list that name what they are about; nothing when no list was answered. One broken row then
 * never costs the others, nor the screen.
 */
export function rowsOf<Row extends object>(
  answer: readonly Row[] | Envelope | null | undefined,
  name: keyof Row,
): Row[] | undefined {
  if (!isList(answer)) return undefined
  const isRow = (row: unknown): row is Row =>
    typeof row === 'object' && row !== null && typeof (row as Row)[name] === 'string'
  return answer.filter(isRow)
}

/** Was a bare record answered? It never has a `code` of its own. */
export function isRecord<Reply>(answer: Reply): answer is RecordOf<Reply> {
  return typeof answer === 'object' && answer !== null && !Array.isArray(answer) && !('code' in answer)
}

/** Fields may be left out where none has to be given. `signal` calls it off. */
export type Given<E> =
  object extends FieldsOf<E>
    ? [fields?: FieldsOf<E>, signal?: AbortSignal]
    : [fields: FieldsOf<E>, signal?: AbortSignal]

/** How either half asks a back end. An answer that never comes is a refusal like any other. */
export type Call = <E extends Endpoint<unknown>>(endpoint: E, ...fields: Given<E>) => Promise<ReplyOf<E>>

type RecordOf<Reply> = Reply & (unknown extends Reply ? Record<string, unknown> : Exclude<Reply, Envelope>)
