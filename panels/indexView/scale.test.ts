/*
 * Checks that a fitted scale gives round labels, that labels never get finer than the last
 * decimal, and that noise around zero is drawn flat.
 */
import { expect, test } from 'vitest'
import { toValue, toY, fitScale, findTicks } from './scale'

const round = (values: number[]) => values.map((value) => Number(value.toPrecision(12)))

test.each<[values: number[], decimals: number, ticks: number[]]>([
  [[88_300, 88_830], 2, [88_400, 88_600, 88_800]],
  [[-40, 35], 2, [-40, -20, 0, 20]],
  [[0.00000012, 0.00000019], 8, [0.00000012, 0.00000014, 0.00000016, 0.00000018]],
  // There is no price between these two.
  [[0.12, 0.13], 2, [0.12, 0.13]],
  [[5, 5], 2, [4.95, 5]],
])('labels a scale for %j, with %i decimals, at %j', (values, decimals, ticks) => {
  // From 88,300 to 88,830 over 100 pixels, 25 pixels are worth 132.5, so the next round step is
  // 200.
  const scale = fitScale(values, 10, 110, 10 ** -decimals)
  expect(round(findTicks(scale, 10, 110, 25, decimals))).toEqual(ticks)
})

test('draws rounding errors as a straight line', () => {
  // The range of 2e-17 is below 0.01, so a margin of 0.01 on both sides puts zero at half of the
  // height.
  const scale = fitScale([1e-17, -1e-17, 0], 0, 100, 0.01)
  expect(toY(1e-17, scale)).toBeCloseTo(50)
  expect(toValue(50, scale)).toBeCloseTo(0)
})
