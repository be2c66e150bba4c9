import { expect, test } from 'vitest'
import { parsePastedNumber } from './pastedNumber'
import {
  findDigits,
  type NumberInputOptions,
  type InputState,
  digitInput,
  numberInput,
  type InputRules,
} from './inputRules'

/** Creates a field from its text: "12|.5" has a caret, "[12].5" a selection. */
function parseField(drawing: string): InputState {
  const text = drawing.replace(/[|[\]]/g, '')
  const from = drawing.search(/[|[]/)
  return { text, from, to: drawing.includes(']') ? drawing.indexOf(']') - 1 : from }
}
const drawField = ({ text, from, to }: InputState) =>
  from === to
    ? `${text.slice(0, from)}|${text.slice(from)}`
    : `${text.slice(0, from)}[${text.slice(from, to)}]${text.slice(to)}`
const type = (start: string, keys: string, { press }: InputRules) =>
  drawField([...keys].reduce(press, parseField(start)))

const money: NumberInputOptions = { decimals: 2 }
const whole: NumberInputOptions = { decimals: 0 }
const leverage: NumberInputOptions = { decimals: 0, maxLength: 3 }
const europe: NumberInputOptions = { decimals: 2, hasDecimalComma: true }

test.each<[start: string, keys: string, terms: NumberInputOptions, after: string]>([
  ['|', '4700.5', money, '4700.5|'],
  ['|', '12.345', money, '12.34|'],
  ['|', '.0123', money, '.01|'],
  ['|', '1..5.', money, '1.5|'],
  ['|', '007', money, '007|'],
  ['12|34', '.', money, '12.|34'],
  ['12|345', '.', money, '12|345'],
  ['1|2.34', '9', money, '19|2.34'],
  ['12.|34', '9', money, '12.|34'],
  ['[4]000', '5', money, '5|000'],
  ['|000', '5', money, '5|000'],
  ['|050', '1', whole, '1|050'],
  ['[12.5]', 'x', money, '[12.5]'],
  ['[12.5]', '.5', money, '.5|'],
  // Decimals that a field doesn't take aren't appended to the whole number.
  ['|', '1.5', whole, '1|'],
  ['|', '150.75', whole, '150|'],
  ['|', '1,5', { ...whole, hasDecimalComma: true }, '1|'],
  ['|', '1.5', leverage, '1|'],
  ['|', '1,5', leverage, '1|'],
  ['|', '12a5', leverage, '125|'],
  ['|', '1250', leverage, '125|'],
  ['|', '90,000', money, '90000|'],
  ['|', '0,5', money, '0.5|'],
  ['|', '1,5', europe, '1.5|'],
  ['|', '1.5', europe, '1.5|'],
  ['|', '１２。５', money, '12.5|'],
  ['|', '٣٫٥', money, '3.5|'],
  ['|', '۱۲', money, '12|'],
  ['12345678901234567|', '89', money, '123456789012345678|'],
])('turns "%s" and the keys %s with %o into "%s"', (start, keys, terms, after) => {
  expect(type(start, keys, numberInput(terms))).toBe(after)
})

test.each([
  ['', ''],
  ['.', ''],
  ['0', '0'],
  ['007', '7'],
  ['5.', '5'],
  ['.5', '0.5'],
  ['00.50', '0.50'],
])('tidies "%s" to "%s" when the field loses focus', (text, tidy) => {
  expect(numberInput(money).tidy(text)).toBe(tidy)
})

test.each<[pasted: string, number: string | undefined, withDecimalComma?: string]>([
  ['4700.5', '4700.5'],
  [' 0012. ', '12'],
  ['.5', '0.5'],
  ['1,250.5', '1250.5'],
  ['1.250,5', '1250.5'],
  ['1,250', '1250', '1.250'],
  ['0,5', '0.5'],
  ['0,125', '0.125'],
  ['1.234.567', '1234567'],
  ['12,34,567.8', '1234567.8'],
  ["1'234.50", '1234.50'],
  ['1\u202f234,50', '1234.50'],
  ['1e3', '1000'],
  ['2.5E-7 BTC', '0.00000025'],
  ['100 USDT TRC20', '100'],
  ['¥100', '100'],
  ['共100枚。', '100'],
  ['1。5', '1.5'],
  ['１，２５０．５', '1250.5'],
  ['١٬٢٣٤٫٥', '1234.5'],
  ['Pay 100.', '100'],
  // Two numbers, none, or an ambiguous one.
  ['100 200', undefined],
  ['10-20', undefined],
  ['12:30', undefined],
  ['1.2.3', undefined],
  ['-5', undefined],
  ['1.5K', undefined],
  ['3 万', undefined],
  ['0x1f', undefined],
  ['TRC20', undefined],
  ['USDT', undefined],
  ['', undefined],
  ['\u202d1\u200b250\u202c', '1250'],
])('finds the number in "%s": %s', (pasted, number, withDecimalComma = number) => {
  expect([parsePastedNumber(pasted), parsePastedNumber(pasted, true)]).toEqual([number, withDecimalComma])
})

test.each<[pasted: string, terms: NumberInputOptions, taken: string | undefined]>([
  ['1.999', money, '1.99'],
  ['150.75', whole, '150'],
  ['1234567890.12345678', { decimals: 8 }, '1234567890.1234567'],
  ['1234567890123456789', money, undefined],
])('shortens a pasted %s for a field with %o to %s', (pasted, terms, taken) => {
  expect(numberInput(terms).read(pasted)).toBe(taken)
})

test.each<[pasted: string, maxLength: number, digits: string | undefined]>([
  ['Tarvello UID: 10001002', 20, '10001002'],
  ['6222 0212 3456 7890 123', 40, '6222021234567890123'],
  ['6222\u00a00212\u00a03456\u00a07890\u00a0123', 40, '6222021234567890123'],
  ['\u2066100\u200b01002\u2069', 20, '10001002'],
  ['Your code is 123456, valid for 10 minutes', 6, '123456'],
  ['123 456', 6, '123456'],
  ['G-123456', 6, '123456'],
  ['1234567', 6, undefined],
  ['10001002 and 10001003', 20, undefined],
  ['none', 20, undefined],
])('finds the digits in "%s" for a field of %i: %s', (pasted, maxLength, digits) => {
  expect(findDigits(pasted, maxLength)).toBe(digits)
})

test('keeps leading zeros and the caret in a field of digits', () => {
  expect(type('00|12', 'a3-٤', digitInput(6))).toBe('0034|12')
  expect(type('12|3456', '7', digitInput(6))).toBe('12|3456')
})
