import { hasValues, isRecord } from './json'

type Names<Row> = readonly (keyof Row & string)[]

/**
 * Returns a parser for a list of records. It leaves out records without these fields. Name only those that identify a record:
 * the screens can show one that lacks others. The list may be missing if there are no records.
 */
export const listParser =
  <Row extends object>(...names: Names<Row>) =>
  (value: unknown): Row[] | undefined =>
    rowsWith(names, value ?? []) as Row[] | undefined

type ListsOf<Answer> = {
  readonly [Name in keyof Answer]?: Answer[Name] extends readonly (infer Row)[] ? Names<Row> : never
}
type RowIn<List> = List extends readonly (infer Row)[] ? Row : never

/**
 * Returns a parser for lists inside a response: `listsParser({ content: ['id'] })`. A null list is empty; without the list the
 * response is invalid. `mend` converts each row.
 */
export const listsParser =
  <Answer extends object>(
    lists: NoInfer<ListsOf<Answer>>,
    mend: (row: NoInfer<RowIn<Answer[keyof Answer]>>) => object = (row) => row as object,
  ) =>
  (value: unknown): Answer | undefined => {
    const result: Record<string, unknown> = isRecord(value) ? { ...value } : {}
    for (const [name, names] of Object.entries(lists as Record<string, readonly string[]>)) {
      const isEmpty = value == null || (name in result && result[name] == null)
      const rows = rowsWith(names, isEmpty ? [] : result[name])
      if (!rows) return undefined
      result[name] = rows.map((row) => mend(row as RowIn<Answer[keyof Answer]>))
    }
    return result as Answer
  }

export const parseTexts = (value: unknown): string[] | undefined => {
  const texts = value ?? []
  return Array.isArray(texts) ? texts.filter((text) => typeof text === 'string') : undefined
}

const rowsWith = (names: readonly string[], rows: unknown): object[] | undefined =>
  Array.isArray(rows) ? rows.filter((row) => hasValues(row, ...names)) : undefined
