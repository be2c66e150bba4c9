import { withQuery } from '../texts/addresses'

/** What one value of an address means. Its text is empty when the address says nothing about it. */
export interface Field<Value, Given = Value> {
  (text: string): Value
  /** For the compiler alone: what those who go there hand over. */
  readonly takes?: (given: Given) => void
}

export const text: Field<string, string | number> = (given) => given

/**
 * A coin or a pair, which stands on the screen. Anybody can write a link: neither a sentence nor an address in the place of
 * a code passes for the app's own words.
 */
export const code: Field<string> = (given) => (/^[\p{L}\p{N}$._/-]{1,24}$/u.test(given) ? given : '')

export const number: Field<number | undefined, number> = (given) =>
  /^\d+(\.\d+)?$/.test(given) ? Number(given) : undefined

/** One of these; whatever else an address says counts as the first. */
export const oneOf =
  <const Choice extends string | number>(...choices: [Choice, ...Choice[]]): Field<Choice> =>
  (given) =>
    choices.find((choice) => String(choice) === given) ?? choices[0]

/** May be left out by those who go there. It is read like any other. */
export const optional = <Value, Given>(field: Field<Value, Given>) => field as Field<Value, Given | undefined>

type Fields = Readonly<Record<string, Field<unknown, never>>>
type GivenOf<F> = F extends Field<unknown, infer Given> ? Given : never
type Optional<F extends Fields> = {
  [Name in keyof F]: undefined extends GivenOf<F[Name]> ? Name : never
}[keyof F]

type Query<F extends Fields> = { [Name in Exclude<keyof F, Optional<F>>]: GivenOf<F[Name]> } & {
  [Name in Optional<F>]?: GivenOf<F[Name]>
}

/**
 * The way to a screen. Called with what the screen wants to know it gives the address, for `pages.open` and
 * `pages.replace` of either half; the screen reads its query through the same description (`useQuery`).
 */
export interface Route<F extends Fields = Fields> {
  (
    ...query: keyof F extends never
      ? []
      : Exclude<keyof F, Optional<F>> extends never
        ? [query?: Query<F>]
        : [query: Query<F>]
  ): string
  /** Of a native page its path, of a web screen its route. */
  readonly path: string
  read(query: Readonly<Record<string, unknown>>): { [Name in keyof F]: ReturnType<F[Name]> }
}

type Values = Readonly<Record<string, string | number | undefined>>

function way<F extends Fields>(path: string, fields: F, address: (values: Values) => string): Route<F> {
  const textOf = (value: unknown) => (typeof value === 'string' ? value : '')
  const read = (query: Readonly<Record<string, unknown>>) =>
    Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, field(textOf(query[name]))]))
  return Object.assign((values: Values = {}) => address(values), { path, read: read as Route<F>['read'] })
}

/** A native page. */
export const native = <F extends Fields = {}>(path: string, fields = {} as F): Route<F> =>
  way(path, fields, (values) => withQuery(path, values))

/** The native page that shows screens of the web half. */
export const webHost = '/pages/exchange/common'

/**
 * A screen of the web half, by its route; parts such as ":id" are filled from the fields of the same name. Each is shown
 * by a native page of its own.
 */
export const web = <F extends Fields = {}>(route: string, fields = {} as F, host = ''): Route<F> =>
  way(route, fields, (values) => {
    const rest = { ...values }
    const filled = route.replace(/\/:(\w+)\??/g, (_, name: string) => {
      const value = rest[name]
      delete rest[name]
      return value === undefined ? '' : `/${encodeURIComponent(value)}`
    })
    return withQuery(host || `${webHost}?page=${filled.slice(1)}`, rest)
  })
