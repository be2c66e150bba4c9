/** What a text from outside holds; nothing when it isn't JSON. */
export function parseJson(text: string): unknown {
  // Most often there is none yet, and to catch an error takes a phone as long as a thousand good answers.
  if (!text) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Is a value from outside a record, whatever its fields hold? */
export const isFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The record that a text from outside holds; nothing when it holds anything else. */
export function parseRecord<Fields = Record<string, unknown>>(text: string): Fields | undefined {
  const value = parseJson(text)
  return isFields(value) ? (value as Fields) : undefined
}

/** Does a value from outside name these, each by a text or a number? */
export const hasValues = <Name extends string>(
  value: unknown,
  ...names: Name[]
): value is Record<Name, string | number> & Record<string, unknown> =>
  typeof value === 'object' &&
  value !== null &&
  names.every((name) => {
    const field: unknown = Reflect.get(value, name)
    return typeof field === 'number' || (typeof field === 'string' && field !== '')
  })
