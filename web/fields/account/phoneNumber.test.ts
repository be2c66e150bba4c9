import { expect, test } from 'vitest'
import { readNumber } from './phoneNumber'

const codes = ['86', '1', '1684', '49', '44', '39', '852']

test.each([
  ['138 0000 0001', '13800000001', undefined],
  ['+86 138 0000 0001', '13800000001', '86'],
  ['＋８６ 13800000001', '13800000001', '86'],
  ['0086-138-0000-0001', '13800000001', '86'],
  ['+49 (0)151 2345 6789', '15123456789', '49'],
  ['+44 07700 900123', '7700900123', '44'],
  ['+39 06 1234 5678', '0612345678', '39'],
  ['+1 684 733 1234', '7331234', '1684'],
  ['+1 (212) 555-0100', '2125550100', '1'],
  // As it is typed
  ['+', '+', undefined],
  ['+8', '+8', undefined],
  ['+86', '', '86'],
  ['+1', '+1', undefined],
  ['00', '00', undefined],
  // From where nobody can register
  ['+999 123 456', '+999123456', undefined],
  ['1380000000123', '138000000012', undefined],
])('"%s" is the number "%s" with the dialling code %s', (text, number, code) => {
  expect(readNumber(text, codes)).toEqual({ number, ...(code && { code }) })
})
