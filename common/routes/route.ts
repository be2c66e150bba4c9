import { withQuery } from '../texts/addresses'

/** Parses one value of a query. Its text is empty if the query doesn't have it. */
export interface Field<Value, Given = Value> {
  (text: string): Value
  /** Only for the compiler: the type that callers pass. */
  readonly takes?: (given: Given) => void
}

export const text: Field<string, string | number> = (given) => given

/** A coin or a pair. Rejects other texts, which a malicious link could use to show a message as if it came from the app. */
export const code: Field<string> = (given) => (/^[\p{L}\p{N}$._/-]{1,24}$/u.test(given) ? given : '')

export const number: Field<number | undefined, number> = (given) =>
  /^\d+(\.\d+)?$/.test(given) ? Number(given) : undefined

/** Replaces an invalid value by the first choice. */
export const oneOf =
  <const Choice extends string | number>(...choices: [Choice, ...Choice[]]): Field<Choice> =>
  (given) =>
    choices.find((choice) => String(choice) === given) ?? choices[0]

export const optional = <Value, Given>(field: Field<Value, Given>) => field as Field<Value, Given | undefined>

type Fields = Readonly<Record<string, Field<unknown, never>>>
type GivenOf<F> = F extends Field<unknown, infer Given> ? Given : never
type Optional<F extends Fields> = {
  [Name in keyof F]: undefined extends GivenOf<F[Name]> ? Name : never
}[keyof F]

type Query<F extends Fields> = { [Name in Exclude<keyof F, Optional<F>>]: GivenOf<F[Name]> } & {
  [Name in Optional<F>]?: GivenOf<F[Name]>
}

/** Returns the address of a page when called with its query. The page parses the query with `read`. */
export interface Route<F extends Fields = Fields> {
  (
    ...query: keyof F extends never
      ? []
      : Exclude<keyof F, Optional<F>> extends never
        ? [query?: Query<F>]
        : [query: Query<F>]
  ): string
  /** The path of a native page, or the route of a web page. */
  readonly path: string
  read(query: Readonly<Record<string, unknown>>): { [Name in keyof F]: ReturnType<F[Name]> }
}

type Values = Readonly<Record<string, string | number | undefined>>

function createRoute<F extends Fields>(
  path: string,
  fields: F,
  address: (values: Values) => string,
): Route<F> {
  const toText = (value: unknown) => (typeof value === 'string' ? value : '')
  const read = (query: Readonly<Record<string, unknown>>) =>
    Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, field(toText(query[name]))]))
  return Object.assign((values: Values = {}) => address(values), { path, read: read as Route<F>['read'] })
}

export const native = <F extends Fields = {}>(path: string, fields = {} as F): Route<F> =>
  createRoute(path, fields, (values) => withQuery(path, values))

/** The native page that shows web pages. */
export const webHost = '/pages/exchange/common'

/** Parts such as ":id" are replaced by the fields of the same name. */
export const web = <F extends Fields = {}>(route: string, fields = {} as F, host = ''): Route<F> =>
  createRoute(route, fields, (values) => {
    const rest = { ...values }
    const filled = route.replace(/\/:(\w+)\??/g, (_, name: string) => {
      const value = rest[name]
      delete rest[name]
      return value === undefined ? '' : `/${encodeURIComponent(value)}`
    })
    return withQuery(host || `${webHost}?page=${filled.slice(1)}`, rest)
  })
