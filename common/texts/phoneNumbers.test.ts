/*
 * Checks that mobile numbers typed in national or international notation lose their dialling code
 * and trunk prefix, and that invalid ones stay as they are.
 */
import { expect, test } from 'vitest'
import { toInternationalNumber, toNationalNumber } from './phoneNumbers'

// "1242" contains an area code: "2423591234" is parsed under +1 as 12423591234, and removing four
// digits leaves 3591234. The bare "3591234" isn't valid under +1 and doesn't start with the code,
// so it comes back unchanged.
test.each([
  ['86', '8613800000001', '13800000001'],
  ['7', '89123456789', '9123456789'],
  ['1', '12125550100', '2125550100'],
  ['1242', '2423591234', '3591234'],
  ['1242', '3591234', '3591234'],
  ['49', '015123456789', '15123456789'],
  ['49', '4915123456789', '15123456789'],
  ['36', '06201234567', '201234567'],
  ['54', '0111512345678', '91112345678'],
  ['39', '3123456789', '3123456789'],
  // The leading zero is part of the number.
  ['229', '0197123456', '0197123456'],
  ['225', '0701234567', '0701234567'],
  // Invalid numbers.
  ['86', '138', '138'],
  ['39', '0612345678', '0612345678'],
  ['86', '13800000001138', '13800000001138'],
])('after +%s, converts %s to %s', (code, number, national) => {
  expect(toNationalNumber(code, number)).toBe(national)
})

test('accepts a number of another country than the chosen one', () => {
  // The plus sign overrides the chosen code 86, and the zero in brackets is dropped.
  expect(toInternationalNumber('86', '+49 (0)151 2345 6789')).toBe('4915123456789')
  expect(toInternationalNumber('1', '242 359 1234')).toBe('12423591234')
})
