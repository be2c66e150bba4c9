import { expect, test } from 'vitest'
import { decryptText, encryptText, readSignature, signature } from './signing'

const key = '0123456789abcdef'

test('a request is signed as the back end expects it', () => {
  const v = signature(1700000000000, '42', key)
  expect(v).toBe('3W9gwIHyqb6oKd9ylXVaAzdyIuBhqSTFkc2cJ+oWPtQ=')
  expect(readSignature(v, key)).toEqual({ time: 1700000000000, id: '42' })
})

test.each([
  ['another key', signature(1700000000000, '42', 'fedcba9876543210')],
  ['cut short', signature(1700000000000, '42', key).slice(0, 20)],
  ['a clear time', '1700000000000'],
  ['a text of another kind', encryptText('hello', key)],
  ['nothing', ''],
])('%s is no signature', (_, v) => {
  expect(readSignature(v, key)).toBeUndefined()
})

test('a text of any language and length comes back whole', () => {
  for (const length of [0, 1, 15, 16, 17, 400]) {
    const text = '订单€'.repeat(length)
    expect(decryptText(encryptText(text, key), key)).toBe(text)
  }
})
