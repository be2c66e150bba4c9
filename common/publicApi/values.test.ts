import { expect, test } from 'vitest'
import { deepClone, getDataType, mergeOptions, parseJson } from './values'

test('records are laid over each other without changing any', () => {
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

test('a copy shares no list and no record', () => {
  const time = new Date()
  const original = { rows: [{ price: 1 }], time }
  const copy = deepClone(original)
  copy.rows.push({ price: 2 })
  expect(original.rows).toHaveLength(1)
  expect(copy.time).toBe(time)
})

test('raw line breaks stay in the texts of a line of JSON', () => {
  expect(parseJson('{"note":"one\ntwo\r\n"}')).toEqual({ note: 'one\ntwo\r\n' })
  expect(parseJson('  ')).toBe('  ')
  expect(() => parseJson('{')).toThrow()
})

test('kinds have the names of the runtime', () => {
  expect([NaN, null, [], new Uint8Array(), undefined].map(getDataType)).toEqual([
    'NaN',
    'Null',
    'Array',
    'Uint8Array',
    'Undefined',
  ])
})
