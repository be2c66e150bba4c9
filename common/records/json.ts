/** Parses JSON. Returns nothing if it is invalid. */
export function parseJson(text: string): unknown {
  // Empty texts are common, and catching an error is a thousand times slower.
  if (!text) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Returns whether a value is an object and no list. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Parses a JSON object. Returns nothing for invalid JSON and other values. */
export function parseRecord<Fields = Record<string, unknown>>(text: string): Fields | undefined {
  const value = parseJson(text)
  return isRecord(value) ? (value as Fields) : undefined
}

/** Returns whether each of these fields is a number or a text that isn't empty. */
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
