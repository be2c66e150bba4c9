import { expect, test } from 'vitest'
import { deepClone, getDataType, mergeOptions, parseJson } from './values'

test('merges objects without changing them', () => {
  const target = { a: { b: 1, c: 2 }, list: [1, 2] }
  expect(mergeOptions(target, { a: { c: 3 } }, 'no record', { list: [3] })).toEqual({
    a: { b: 1, c: 3 },
    list: [3],
  })
  expect(target).toEqual({ a: { b: 1, c: 2 }, list: [1, 2] })
  expect(mergeOptions(1, 2, 3)).toBe(3)
  const merged = mergeOptions({}, JSON.parse('{"__proto__":{"isAdmin":true}}'))
  expect(merged).not.toHaveProperty('isAdmin')
})

test('copies nested lists and objects', () => {
  const time = new Date()
  const original = { rows: [{ price: 1 }], time }
  const copy = deepClone(original)
  copy.rows.push({ price: 2 })
  expect(original.rows).toHaveLength(1)
  expect(copy.time).toBe(time)
})

test('keeps raw line breaks in texts', () => {
  expect(parseJson('{"note":"one\ntwo\r\n"}')).toEqual({ note: 'one\ntwo\r\n' })
  expect(parseJson('  ')).toBe('  ')
  expect(() => parseJson('{')).toThrow()
})

test('names the type of a value', () => {
  expect([NaN, null, [], new Uint8Array(), undefined].map(getDataType)).toEqual([
    'NaN',
    'Null',
    'Array',
    'Uint8Array',
    'Undefined',
  ])
})
