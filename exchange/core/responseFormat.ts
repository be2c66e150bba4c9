/*
 * Rewrites a finished answer into the variants selected by a format. The answer is first copied
 * through JSON, so the caller's object stays untouched. One recursive pass then puts unfamiliar
 * values into status and payment fields, and a second one turns numbers into strings. The order
 * matters, because the inserted 42 has to become "42" as well.
 */
import { isRecord } from '@common/records/json'

/** Alternative response formats that other back ends use. */
export interface ResponseFormat {
  /** Numbers as strings, and `null` for missing values. */
  hasStrings?: boolean
  hasNewStatus?: boolean
  hasNewPayType?: boolean
}

/** Market data always contains numbers. */
const isMarketData = (path: string) =>
  /^\/(market|swap)\/(symbol-thumb|exchange-plate|latest-trade|history)/.test(path)

export function formatResponse(format: ResponseFormat, path: string, answer: unknown): unknown {
  // Without an active option the answer is returned as it is, not as a copy.
  if (!Object.values(format).includes(true) || isMarketData(path)) return answer
  // The round trip drops undefined fields and applies toJSON methods, so the passes below see only
  // plain JSON values. A missing answer becomes null.
  const converted = withUnknownValues(format, JSON.parse(JSON.stringify(answer ?? null)))
  // Without an envelope, an empty list stays a list.
  const isEmpty = Array.isArray(converted) && !converted.length
  return format.hasStrings && !isEmpty ? toStrings(converted) : converted
}

function toStrings(value: unknown): unknown {
  if (typeof value === 'number') return String(value)
  // Only the outermost empty list is spared by the caller; nested ones become null here.
  if (Array.isArray(value)) return value.length ? fillMissing(value).map(toStrings) : null
  if (!isRecord(value)) return value === '' ? null : value
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, toStrings(inner)]))
}

/**
 * Gives all records of a list the same fields: [{a: 1}, {b: 2}] becomes [{a: 1, b: null}, {a:
 * null, b: 2}]. Entries that aren't records stay unchanged.
 */
function fillMissing(rows: unknown[]): unknown[] {
  const names = new Set(rows.filter(isRecord).flatMap(Object.keys))
  const missing = Object.fromEntries([...names].map((name) => [name, null]))
  return rows.map((row) => (isRecord(row) ? { ...missing, ...row } : row))
}

const statusFields = ['orderStatus', 'tradeStatus']
const payTypeFields = ['payType', 'merchantPayType', 'tradePayType']

function withUnknownValues(format: ResponseFormat, value: unknown): unknown {
  if (Array.isArray(value)) return value.map((row) => withUnknownValues(format, row))
  if (!isRecord(value)) return value
  // A matching name replaces the whole value at any depth, even if it was null or a record. A
  // numeric "status" is kept.
  const convert = ([name, inner]: [string, unknown]) => {
    if (format.hasNewStatus && statusFields.includes(name)) return [name, 42]
    // Spot, contract and house desk orders have textual statuses.
    if (format.hasNewStatus && name === 'status' && typeof inner === 'string') return [name, 'LOOKED_AT']
    if (format.hasNewPayType && payTypeFields.includes(name)) return [name, 42]
    if (format.hasNewPayType && name === 'payTypeName') return [name, 'Pigeon post']
    return [name, withUnknownValues(format, inner)]
  }
  return Object.fromEntries(Object.entries(value).map(convert)) as unknown
}
