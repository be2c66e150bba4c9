import { isNumeric } from '../numbers'
import { translate } from '../texts/translate'
import { parseTime } from '../time/dates'
import { type Endpoint, type Envelope, hasCode, succeeded } from './endpoint'

/** The fields that the types of the answers call a number: codes, scales, counts, times, and prices of the market. */
export interface NumberFields {
  /** In every answer that has them. */
  everywhere: readonly string[]
  /** In the answers of these paths; elsewhere the same name stands for an amount, or for an id that is a text. */
  only: Readonly<Record<string, readonly string[]>>
}

/** The build reads them off the types (scripts/numberFields.ts), where a new field is written down like any other. */
declare const numberFields: NumberFields
const { everywhere, only } = numberFields
const numbers = new Set(everywhere)

/**
 * The reply as it may go on to the caller, in the form that its type promises. One that can't be read is a failure
 * with words for the user. Without an envelope it doesn't come from the exchange, but from something between it and the
 * phone: nobody knows what has become of the call.
 */
export function readReply(
  { path, parse, bare }: Pick<Endpoint, 'path' | 'parse' | 'bare'>,
  reply: unknown,
): unknown {
  if (!bare && !hasCode(reply)) return { code: 500, msg: translate('networkError'), isLost: true }
  readFields(reply, only[path])
  if (hasCode(reply)) reply.code = asNumber(reply.code)
  if (!parse || !(bare ? !hasCode(reply) : isSuccess(reply))) return reply
  const answer = reply === null ? undefined : parse(bare ? reply : (reply as Envelope).data)
  if (answer === undefined) return { code: 500, msg: translate('czsb') }
  return bare ? answer : { ...(reply as Envelope), data: answer }
}

/** Each of the two back ends has a code of its own for it. */
const isSuccess = (reply: unknown) => succeeded(reply) || succeeded(reply, 200)

/**
 * Back ends write numbers as texts where they like, times as dates, and `null` for what isn't there. Amounts, order numbers
 * and ids stay as they are: as numbers some of them would lose their last digits. What was just parsed belongs to nobody
 * else, so it is changed in place; answers hold thousands of rows.
 */
function readFields(given: unknown, numbersHere: readonly string[] = []): void {
  if (typeof given !== 'object' || given === null) return
  if (Array.isArray(given)) return given.forEach((row) => readFields(row, numbersHere))
  const record = given as Record<string, unknown>
  for (const name in record) {
    const value = record[name]
    if (typeof value === 'object') {
      if (value) readFields(value, numbersHere)
      else record[name] = undefined
    } else if (typeof value === 'string' && (numbers.has(name) || numbersHere.includes(name)))
      record[name] = asNumber(value)
  }
}

/** A date becomes a time in ms. Words stay texts, and so does a number that is too long to be one. */
function asNumber(value: unknown): unknown {
  if (typeof value === 'string' && /^\d{4}[-/]\d/.test(value)) return parseTime(value)?.getTime() ?? value
  const number = isNumeric(value) ? Number(value) : NaN
  return Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : value
}
