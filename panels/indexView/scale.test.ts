import { expect, test } from 'vitest'
import { figureAt, heightOf, scaleFor, ticksOf } from './scale'

const round = (figures: number[]) => figures.map((figure) => Number(figure.toPrecision(12)))

test.each<[figures: number[], decimals: number, ticks: number[]]>([
  [[88_300, 88_830], 2, [88_400, 88_600, 88_800]],
  [[-40, 35], 2, [-40, -20, 0, 20]],
  [[0.00000012, 0.00000019], 8, [0.00000012, 0.00000014, 0.00000016, 0.00000018]],
  // Between two prices that are next to each other there is none to be named.
  [[0.12, 0.13], 2, [0.12, 0.13]],
  [[5, 5], 2, [4.95, 5]],
])('beside figures from %j, with %i decimals, stand %j', (figures, decimals, ticks) => {
  const scale = scaleFor(figures, 10, 110, 10 ** -decimals)
  expect(round(ticksOf(scale, 10, 110, 25, decimals))).toEqual(ticks)
})

test('noise far below the last digit is a straight line', () => {
  const scale = scaleFor([1e-17, -1e-17, 0], 0, 100, 0.01)
  expect(heightOf(1e-17, scale)).toBeCloseTo(50)
  expect(figureAt(50, scale)).toBeCloseTo(0)
})
