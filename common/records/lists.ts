import { hasValues, isFields } from './json'

/** The fields by which a record says what it is about. */
type Names<Row> = readonly (keyof Row & string)[]

/**
 * Reads a list of records that have at least these fields: what names them, and no more, since any other can be shown as far
 * as it can be read. One without them is left out: a broken row costs neither the others nor the screen. Where there
 * are no records there may be no list.
 */
export const readList =
  <Row extends object>(...names: Names<Row>) =>
  (given: unknown): Row[] | undefined =>
    rowsWith(names, given ?? []) as Row[] | undefined

type ListsOf<Answer> = {
  readonly [Name in keyof Answer]?: Answer[Name] extends readonly (infer Row)[] ? Names<Row> : never
}
type RowIn<List> = List extends readonly (infer Row)[] ? Row : never

/**
 * The same for lists that lie in an answer beside other things: `readLists({ content: ['id'] })`. An answer without its
 * list is another one than promised; one that names it and says that it isn't there has no rows. `mend` gets each row.
 */
export const readLists =
  <Answer extends object>(
    lists: NoInfer<ListsOf<Answer>>,
    mend: (row: NoInfer<RowIn<Answer[keyof Answer]>>) => object = (row) => row as object,
  ) =>
  (given: unknown): Answer | undefined => {
    const read: Record<string, unknown> = isFields(given) ? { ...given } : {}
    for (const [name, names] of Object.entries(lists as Record<string, readonly string[]>)) {
      const isEmpty = given == null || (name in read && read[name] == null)
      const rows = rowsWith(names, isEmpty ? [] : read[name])
      if (!rows) return undefined
      read[name] = rows.map((row) => mend(row as RowIn<Answer[keyof Answer]>))
    }
    return read as Answer
  }

/** Reads a list of names. */
export const readTexts = (given: unknown): string[] | undefined => {
  const texts = given ?? []
  return Array.isArray(texts) ? texts.filter((text) => typeof text === 'string') : undefined
}

const rowsWith = (names: readonly string[], rows: unknown): object[] | undefined =>
  Array.isArray(rows) ? rows.filter((row) => hasValues(row, ...names)) : undefined
