/**
 * One description of an endpoint serves its client and the practice exchange: verb, path, where the fields go and
 * what comes back. `Fields` and `Answer` exist only for the compiler.
 */
export interface Endpoint<Fields = NoFields, Answer = unknown, Bare extends boolean = boolean> {
  readonly verb: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** Parts in braces are filled from the fields of the same name. */
  readonly path: string
  readonly body: 'none' | 'form' | 'json' | 'multipart'
  /** Answers its payload itself, without an envelope. */
  readonly bare: Bare
  /** What the back end hears where a caller says nothing. */
  readonly defaults?: Partial<Fields>
  /** Checks what a success gives, and may mend it. Nothing comes back for what isn't what the call promises. */
  readonly read?: (given: unknown) => Answer | undefined
  /** Changes nothing, however often it is asked: the same question is sent once for all who ask it, and again when it gets lost. */
  readonly isQuestion?: true
  /** The member's accounts hold something else afterwards. */
  readonly movesMoney?: true
  /**
   * Happens once more each time that it is sent, as an order does. Until its outcome is known, the same thing sent again is
   * the same order, which the exchange carries out once.
   */
  readonly isOrder?: true
  /** Nobody wants another one: it turns a switch, writes something anew, or ends what it is about. */
  readonly isSingle?: true
  /**
   * Takes the place of what was there, so a late one must not come after a newer one: each is sent once the last has been
   * answered.
   */
  readonly replaces?: true
  /** Holds a password: nothing of it lies on the phone. */
  readonly isSecret?: true
  /** What the member has asked for, where the fields hold more than that: a price that moves on. */
  readonly wish?: unknown
  /** Shown in place of a general notice where the user has left the form. It never lies on the phone. */
  readonly successText?: string
  readonly types?: { fields: Fields; answer: Answer }
}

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

type Described<Bare extends boolean> = <Fields = NoFields, Answer = unknown>(
  path: string,
  defaults?: Partial<Fields>,
) => Endpoint<Fields, Answer, Bare>

const described =
  <Bare extends boolean>(
    verb: Endpoint['verb'],
    body: Endpoint['body'],
    bare: Bare,
    isQuestion?: true,
  ): Described<Bare> =>
  (path, defaults) => ({ verb, path, body, bare, defaults, isQuestion })

export const get = described('GET', 'none', false, true)
export const form = described('POST', 'form', false)
/** A question that this back end wants to be sent like a form. */
export const ask = described('POST', 'form', false, true)
export const json = described('POST', 'json', false)
export const put = described('PUT', 'json', false)
export const remove = described('DELETE', 'none', false)
export const multipart = described('POST', 'multipart', false)
/** Market data comes without an envelope. */
export const bareGet = described('GET', 'none', true, true)
export const bareForm = described('POST', 'form', true, true)

/** The same call, which changes something though its verb doesn't say so. */
export const changing = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, isQuestion: undefined })

/** The same call, after which the app asks for the member's balances again. */
export const moving = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, movesMoney: true })

/** The same call, which places an order, pays or writes something: sent twice, it would happen twice. */
export const ordering = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, isOrder: true })

/** The same call, which can be done once: sent twice, it would be refused, or undone. */
export const single = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...ordering(endpoint), isSingle: true })

/** The same call, which writes something anew: what was sent last is what holds in the end. */
export const replacing = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...single(endpoint), replaces: true })

/** The same order, known by what the member has typed: `call(wishing(entry, contracts.open), order)`. */
export const wishing = <Fields, Answer, Bare extends boolean>(
  wish: unknown,
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, wish })

/** The same change, which holds a password. */
export const secret = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...single(endpoint), isSecret: true })

/** The same change, with words for a success that its form can't show any more. */
export const withSuccessText = <Fields, Answer, Bare extends boolean>(
  successText: string,
  endpoint: Endpoint<Fields, Answer, Bare>,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, successText })

/** The same call, whose answers are read before a caller uses them: `reading(form('/countries'), readCountries)`. */
export const reading = <Fields, Answer, Bare extends boolean>(
  endpoint: Endpoint<Fields, Answer, Bare>,
  read: (given: unknown) => NoInfer<Answer> | undefined,
): Endpoint<Fields, Answer, Bare> => ({ ...endpoint, read })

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
export const wantsLogin = (answer: { code?: unknown } | undefined): boolean =>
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
