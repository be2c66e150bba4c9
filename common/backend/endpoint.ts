/**
 * `Fields` and `Payload` exist only for the compiler. Web pages pass endpoints to the app, which may be of another version, so
 * all members keep their names.
 */
export interface Endpoint<
  Fields = NoFields,
  Payload = unknown,
  Bare extends boolean = boolean,
> extends EndpointOptions<Fields, Payload> {
  readonly verb: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** `{name}` is replaced by the field of that name. */
  readonly path: string
  readonly body: 'none' | 'form' | 'json' | 'multipart'
  /** The response is the payload itself, without an envelope. */
  readonly bare: Bare
  readonly types?: { fields: Fields; payload: Payload }
}

/** A call site can set them, too: `call({ ...contracts.open, fingerprint }, order)`. */
export interface EndpointOptions<Fields = NoFields, Payload = unknown> {
  readonly defaults?: Partial<Fields>
  /** Checks and converts the payload of a success. Returns nothing for an invalid one. */
  readonly parse?: (payload: unknown) => Payload | undefined
  /** Equal reads at the same time share one response, and a lost one is sent again. */
  readonly isReadOnly?: boolean
  /** The app fetches the member's balances again afterwards. */
  readonly movesMoney?: true
  /** A change without it is forgotten when its page closes. */
  readonly tracking?: Tracking
  /** What the user has asked for. By default all fields; set it where some change by themselves, such as a live price. */
  readonly fingerprint?: unknown
  /** Replaces the general notice of a success when the user has left the form. Never stored. */
  readonly successText?: string
}

/**
 * How the outbox follows a change until the user knows its outcome:
 * - `repeatable`: an order. The user may want the same again.
 * - `once`: turns a switch or ends something. A second one would be refused, or undo the first.
 * - `lastWins`: an edit. It is sent after the outcome of the one before.
 * - `secret`: like `once`, but never stored, since it holds a password.
 */
export type Tracking = 'repeatable' | 'once' | 'lastWins' | 'secret'

export type NoFields = object

export type FieldsOf<E> = E extends Endpoint<infer Fields, unknown> ? Fields : never
export type PayloadOf<E> = E extends Endpoint<infer _, infer Payload> ? Payload : never

export interface Envelope<Data = unknown> {
  /** 0 is a success; the platform back end answers 200. */
  code: number
  msg?: string
  message?: string
  data?: Data
  /** There was no response. Nothing has happened, unless the outcome `isUnknown`. */
  isLost?: true
  /** The change may have happened. */
  isUnknown?: true
  /** Nothing is shown: the user knows the outcome, or another member has logged in. */
  isSilent?: true
}

/** What a call resolves with. In place of a bare payload it can be the envelope of a failure. */
export type ResponseOf<E> =
  E extends Endpoint<infer _, infer Payload, true> ? Payload | Envelope : Envelope<PayloadOf<E>>

type CreateEndpoint<Bare extends boolean> = <Fields = NoFields, Payload = unknown>(
  path: string,
  options?: EndpointOptions<Fields, Payload>,
) => Endpoint<Fields, Payload, Bare>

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
/** A read that the back end takes as a form. */
export const queryForm = endpointWith('POST', 'form', false, true)
export const json = endpointWith('POST', 'json', false)
export const put = endpointWith('PUT', 'json', false)
export const remove = endpointWith('DELETE', 'none', false)
export const multipart = endpointWith('POST', 'multipart', false)
export const bareGet = endpointWith('GET', 'none', true, true)
export const bareForm = endpointWith('POST', 'form', true, true)

/** Adds the defaults to the fields and fills the path. Returns the path, URL-encoded, and the fields that it doesn't use. */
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

/** A bare record never has a `code`. */
export const hasCode = (reply: unknown): reply is { code: unknown } =>
  typeof reply === 'object' && reply !== null && 'code' in reply

export const succeeded = <Reply, Code extends number = 0>(
  response: Reply,
  successCode = 0 as Code,
): response is Reply & Envelope & { code: Code } => hasCode(response) && response.code === successCode

/** Returns true when all have succeeded, else the first that hasn't. */
export const allOf = (outcomes: readonly (boolean | Envelope)[]): boolean | Envelope =>
  outcomes.find((outcome) => outcome !== true && !succeeded(outcome)) ?? true

export const isLoginRequired = (response: { code?: unknown } | undefined): boolean =>
  [401, 4000].includes(Number(response?.code))

export const isList = (response: unknown): response is unknown[] => Array.isArray(response)

/** Returns the rows of a bare list that have a text in the field `name`, or nothing after a failure. */
export function rowsOf<Row extends object>(
  response: readonly Row[] | Envelope | null | undefined,
  name: keyof Row,
): Row[] | undefined {
  if (!isList(response)) return undefined
  const isRow = (row: unknown): row is Row =>
    typeof row === 'object' && row !== null && typeof (row as Row)[name] === 'string'
  return response.filter(isRow)
}

export const isBareRecord = <Reply>(response: Reply): response is RecordOf<Reply> =>
  typeof response === 'object' && response !== null && !Array.isArray(response) && !hasCode(response)

type RecordOf<Reply> = Reply & (unknown extends Reply ? Record<string, unknown> : Exclude<Reply, Envelope>)

export type CallArguments<E> =
  object extends FieldsOf<E>
    ? [fields?: FieldsOf<E>, signal?: AbortSignal]
    : [fields: FieldsOf<E>, signal?: AbortSignal]

/** Never rejects: a missing response is a failure like any other. */
export type Call = <E extends Endpoint<unknown>>(
  endpoint: E,
  ...fields: CallArguments<E>
) => Promise<ResponseOf<E>>
