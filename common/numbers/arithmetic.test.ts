/*
 * Checks that results come out exact where plain floating-point arithmetic is slightly off, as
 * with 0.1 + 0.2, and that no values give undefined.
 */
import { expect, test } from 'vitest'
import { floatOperate } from './arithmetic'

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
