/*
 * Pins the exact text of a signature and checks that reading undoes signing, while unsuitable
 * input gives `undefined` instead of an exception.
 */
import { expect, test } from 'vitest'
import { decryptText, encryptText, readSignature, signature } from './signing'

const key = '0123456789abcdef'

test('signs a request as the back end expects it', () => {
  const v = signature(1700000000000, '42', key)
  expect(v).toBe('3W9gwIHyqb6oKd9ylXVaAzdyIuBhqSTFkc2cJ+oWPtQ=')
  expect(readSignature(v, key)).toEqual({ time: 1700000000000, id: '42' })
})

test.each([
  ['another key', signature(1700000000000, '42', 'fedcba9876543210')],
  ['a truncated signature', signature(1700000000000, '42', key).slice(0, 20)],
  ['an unencrypted time', '1700000000000'],
  ['another encrypted text', encryptText('hello', key)],
  ['an empty text', ''],
])('rejects %s', (_, v) => {
  expect(readSignature(v, key)).toBeUndefined()
})

test('decrypts a text of any language and length', () => {
  // Each repeat has 9 bytes in UTF-8, so 16 make 144, exactly nine blocks, to which the padding
  // adds a whole one.
  for (const length of [0, 1, 15, 16, 17, 400]) {
    const text = '订单€'.repeat(length)
    expect(decryptText(encryptText(text, key), key)).toBe(text)
  }
})
