import { isFields } from '@common/records/json'

/** How a back end may write its answers as well. */
export interface Writing {
  /** Numbers as texts, and `null` for what isn't there. */
  texts?: boolean
  /** Orders have a status that the app has never heard of. */
  newStatus?: boolean
  /** Sellers are paid in a way that the app has never heard of. */
  newWay?: boolean
}

/** Prices and what is traded at them are numbers everywhere. */
const isMarketData = (path: string) =>
  /^\/(market|swap)\/(symbol-thumb|exchange-plate|latest-trade|history)/.test(path)

/** An answer that says the same in another form, or what a newer back end would say. */
export function writtenAs(how: Writing, path: string, answer: unknown): unknown {
  if (!Object.values(how).includes(true) || isMarketData(path)) return answer
  const told = withNews(how, JSON.parse(JSON.stringify(answer ?? null)))
  // Without an envelope a list is all there is.
  const isEmpty = Array.isArray(told) && !told.length
  return how.texts && !isEmpty ? inTexts(told) : told
}

function inTexts(value: unknown): unknown {
  if (typeof value === 'number') return String(value)
  if (Array.isArray(value)) return value.length ? alike(value).map(inTexts) : null
  if (!isFields(value)) return value === '' ? null : value
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, inTexts(inner)]))
}

/** What one row has and another hasn't is `null` there. */
function alike(rows: unknown[]): unknown[] {
  const names = new Set(rows.filter(isFields).flatMap(Object.keys))
  const missing = Object.fromEntries([...names].map((name) => [name, null]))
  return rows.map((row) => (isFields(row) ? { ...missing, ...row } : row))
}

const statuses = ['orderStatus', 'tradeStatus']
const ways = ['payType', 'merchantPayType', 'tradePayType']

function withNews(how: Writing, value: unknown): unknown {
  if (Array.isArray(value)) return value.map((row) => withNews(how, row))
  if (!isFields(value)) return value
  const tell = ([name, inner]: [string, unknown]) => {
    if (how.newStatus && statuses.includes(name)) return [name, 42]
    // Both markets and the exchange's own desk say it in a word.
    if (how.newStatus && name === 'status' && typeof inner === 'string') return [name, 'LOOKED_AT']
    if (how.newWay && ways.includes(name)) return [name, 42]
    if (how.newWay && name === 'payTypeName') return [name, 'Pigeon post']
    return [name, withNews(how, inner)]
  }
  return Object.fromEntries(Object.entries(value).map(tell)) as unknown
}
