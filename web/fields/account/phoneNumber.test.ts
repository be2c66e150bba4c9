import { expect, test } from 'vitest'
import {
  pastedToInternational,
  toNational,
  toInternational,
  loadNumberFormats,
  findPhoneNumber,
  parsePhoneNumber,
} from './phoneNumber'

test.each([
  ['\u202d+86 138 0000 0001\u202c', '+8613800000001'],
  ['Tel. +86 138 0000 0001', '+8613800000001'],
  ['tel:+86138-0000-0001', '+8613800000001'],
  ['Anna (+86) 138 0000 0001, office 2', '+8613800000001'],
  ['＋８６ 13800000001', '+8613800000001'],
  ['0086-138-0000-0001', '008613800000001'],
  ['138\u00a00000\u00a00001', '13800000001'],
  ['138 0000 0001\n+49 (0)151 2345 6789', '+49015123456789'],
  ['138 0000 0001\n139 0000 0001', undefined],
  ['1380000000113900000001', undefined],
  ['Anna', undefined],
])('finds the number in %j: %s', (pasted, number) => {
  expect(findPhoneNumber(pasted)).toBe(number)
})

const codes = ['86', '1', '1684', '49', '44', '39', '852']

test.each([
  ['13800000001', '13800000001', undefined],
  ['+8613800000001', '13800000001', '86'],
  ['008613800000001', '13800000001', '86'],
  ['+16847331234', '7331234', '1684'],
  ['+12125550100', '2125550100', '1'],
  // While typing
  ['+', '+', undefined],
  ['+8', '+8', undefined],
  ['+86', '', '86'],
  ['+1', '+1', undefined],
  ['00', '00', undefined],
  // Unsupported dialling codes
  ['+999123456', '+999123456', undefined],
  ['1380000000123', '1380000000123', undefined],
])('parses "%s" as the number "%s" with the dialling code %s', (text, number, code) => {
  expect(parsePhoneNumber(text, codes)).toEqual({ number, ...(code && { code }) })
})

test('keeps a number as typed until the number formats have loaded', async () => {
  const read = () => [toNational('7', '89123456789'), toInternational('86', '8613800000001')]
  expect(read()).toEqual(['89123456789', '8613800000001'])
  await loadNumberFormats()
  expect(read()).toEqual(['9123456789', '+8613800000001'])
  expect([toInternational('49', '8613800000001'), pastedToInternational('49', '8613800000001')]).toEqual([
    '8613800000001',
    '+8613800000001',
  ])
})
