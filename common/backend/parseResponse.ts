import { isNumeric } from '../numbers'
import { parseRecord } from '../records/json'
import { translate } from '../texts/translate'
import { parseTime } from '../time/dates'
import { type Endpoint, type Envelope, hasCode, succeeded } from './endpoint'

/** The fields whose types are numbers: codes, scales, counts, times and market prices. */
export interface NumberFields {
  everywhere: readonly string[]
  /** By path. Elsewhere the same name stands for an amount or an id, which stay texts. */
  only: Readonly<Record<string, readonly string[]>>
}

/** The build collects them from the types (scripts/numberFields.ts). */
declare const numberFields: NumberFields
const { everywhere, only } = numberFields
const numbersEverywhere = new Set(everywhere)

/**
 * A reply without an envelope comes from something between the phone and the back end, so the outcome of the call is
 * unknown.
 */
export function parseResponse(
  { path, parse, bare }: Pick<Endpoint, 'path' | 'parse' | 'bare'>,
  reply: unknown,
): unknown {
  if (!bare && !hasCode(reply)) return { code: 500, msg: translate('networkError'), isLost: true }
  normalizeFields(reply, only[path])
  if (hasCode(reply)) reply.code = toNumber(reply.code)
  if (!parse || !(bare ? !hasCode(reply) : hasSuccessCode(reply))) return reply
  const data = reply === null ? undefined : parse(bare ? reply : (reply as Envelope).data)
  if (data === undefined) return { code: 500, msg: translate('czsb') }
  return bare ? data : { ...(reply as Envelope), data }
}

/**
 * Returns the message of a refusal that comes with an HTTP status from 400 to 499. Its code is ignored: what codes mean, such as
 * the end of the session, holds for successful responses only.
 */
export function refusalText({ status, text }: { status: number; text: string }): string | undefined {
  const reply = status >= 400 && status <= 499 ? parseRecord<Envelope>(text) : undefined
  return hasCode(reply) ? reply.msg || reply.message : undefined
}

/** The exchange answers a success with 0, the platform with 200. */
const hasSuccessCode = (reply: unknown) => succeeded(reply) || succeeded(reply, 200)

/**
 * Back ends write some numbers as texts, times as dates, and `null` for missing values. Amounts and ids stay texts, since
 * long ones would lose digits as numbers. Changes the reply in place: it may hold thousands of rows.
 */
function normalizeFields(value: unknown, numbersHere: readonly string[] = []): void {
  if (typeof value !== 'object' || value === null) return
  if (Array.isArray(value)) return value.forEach((row) => normalizeFields(row, numbersHere))
  const record = value as Record<string, unknown>
  for (const name in record) {
    const field = record[name]
    if (typeof field === 'object') {
      if (field) normalizeFields(field, numbersHere)
      else record[name] = undefined
    } else if (typeof field === 'string' && (numbersEverywhere.has(name) || numbersHere.includes(name)))
      record[name] = toNumber(field)
  }
}

/** A date becomes a time in ms. Other texts, and numbers too long to be exact, stay as they are. */
function toNumber(value: unknown): unknown {
  if (typeof value === 'string' && /^\d{4}[-/]\d/.test(value)) return parseTime(value)?.getTime() ?? value
  const number = isNumeric(value) ? Number(value) : NaN
  return Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : value
}
