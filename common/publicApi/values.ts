export function getDataType(value: unknown): string {
  return Number.isNaN(value) ? 'NaN' : Object.prototype.toString.call(value).slice(8, -1)
}

type Fields = Record<string, unknown>
const isPlainObject = (value: unknown): value is Fields => getDataType(value) === 'Object'

/** Copies lists and plain objects recursively. Other values are shared. */
export function deepClone<Value>(value: Value): Value
export function deepClone(value: unknown): unknown {
  if (Array.isArray(value)) return value.map((entry: unknown) => deepClone(entry))
  if (!isPlainObject(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, deepClone(field)]))
}

/** Merges objects recursively into a new one. Later fields win. */
export function mergeOptions(target: unknown, ...sources: unknown[]): unknown {
  return sources.reduce((merged, source) => {
    if (!isPlainObject(merged)) return source
    if (!isPlainObject(source)) return merged
    const changed = Object.entries(source).map(([name, field]) => [
      name,
      mergeOptions(Object.hasOwn(merged, name) ? merged[name] : undefined, field),
    ])
    // Assigning a field called "__proto__" would change the prototype instead.
    return Object.fromEntries([...Object.entries(merged), ...changed])
  }, deepClone(target))
}

/** Parses JSON on one line whose texts may contain raw line breaks. Returns a blank text as it is. */
export function parseJson(text: string | null | undefined): unknown {
  return text?.trim() ? JSON.parse(text.replaceAll('\n', '\\n').replaceAll('\r', '\\r')) : text
}
