/** The kind of a value as the runtime names it: "Array", "Null", "Date", "Blob"… and "NaN". */
export function getDataType(value: unknown): string {
  return Number.isNaN(value) ? 'NaN' : Object.prototype.toString.call(value).slice(8, -1)
}

type Fields = Record<string, unknown>
const isFields = (value: unknown): value is Fields => getDataType(value) === 'Object'

/** Copies lists and plain records, however deep; everything else is shared. */
export function deepClone<Value>(value: Value): Value
export function deepClone(value: unknown): unknown {
  if (Array.isArray(value)) return value.map((entry: unknown) => deepClone(entry))
  if (!isFields(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, deepClone(field)]))
}

/** Lays records over each other, field by field; the later ones win. None of them is changed. */
export function mergeOptions(target: unknown, ...sources: unknown[]): unknown {
  return sources.reduce((merged, source) => {
    if (!isFields(merged)) return source
    if (!isFields(source)) return merged
    const changed = Object.entries(source).map(([name, field]) => [
      name,
      mergeOptions(Object.hasOwn(merged, name) ? merged[name] : undefined, field),
    ])
    // Made from entries, because a field called "__proto__" would otherwise be taken for something else.
    return Object.fromEntries([...Object.entries(merged), ...changed])
  }, deepClone(target))
}

/** Reads one line of JSON whose texts may hold raw line breaks. A blank text comes back as it is. */
export function parseJson(text: string | null | undefined): unknown {
  return text?.trim() ? JSON.parse(text.replaceAll('\n', '\\n').replaceAll('\r', '\\r')) : text
}
