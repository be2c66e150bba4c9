import { expect, test } from 'vitest'
import { floatOperate, isPrinme, prinme, toBill, toBillNoUnit, useMax } from './arithmetic'

test.each([
  ['add', [0.1, 0.2], 0.3],
  ['add', [1e-7, 0.2, 1], 1.2000001],
  ['subtract', [1.5, 0.25], 1.25],
  ['multiply', [0.1, 0.2], 0.02],
  ['multiply', [-1.1, 1.1], -1.21],
  ['divide', [0.3, 0.1], 3],
  ['add', [1.5], 1.5],
  ['add', [], undefined],
] as const)('%s %j gives %s', (operation, values, result) => {
  expect(floatOperate(operation, ...values)).toBe(result)
})

test.each([
  [250_000_000, undefined, '2.5億'],
  [-250_000_000, undefined, '-2.5億'],
  [271_828, undefined, '27.18萬'],
  [271_828, 1, '28萬'],
  [271_828, 2, '27萬'],
  [100_000, undefined, 100000],
  ['1234.567', undefined, 1234.57],
  ['', undefined, ''],
])('a bill of %s in mode %s reads %s', (value, mode, text) => {
  expect(toBill(value, mode)).toBe(text)
})

test('the largest row, and what stands at prime places', () => {
  expect(toBillNoUnit(500)).toEqual({ price: 500, unit: '' })
  const depth = [{ size: 3 }, { size: 12 }]
  expect(useMax(depth, 'size')).toEqual({ size: 12 })
  expect(useMax('text')).toBe(0)
  expect([1, 2, 9, 11, 25].filter(isPrinme)).toEqual([2, 11])
  expect(prinme('abcdefgh')).toBe('cdfh')
})
