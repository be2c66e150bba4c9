import { expect, test } from 'vitest'
import { newRows, updatedRows, type Entry, type Row } from './rates'

const row = (...rates: Partial<Entry>[]): Row => {
  const entries = rates.map((rate) => ({ exchangeName: 'A', exchangeLogo: '', ...rate }))
  return { symbol: 'BTC', symbolLogo: '', uMarginList: entries, cMarginList: entries }
}

test.each([
  [0.01, undefined, '0.0100%', '-', ''],
  [0.0123, undefined, '0.0123%', '-', 'red'],
  [-0.005, undefined, '-0.0050%', '-', 'green'],
  ['0.00505', 0, '0.0051%', '-', 'deep-green'],
  [0, '', '-', '-', ''],
  [0.02, -0.01, '0.0200%', '-0.0100%', 'green'],
])(
  '%s and predicted %s read %s, %s in "%s"',
  (rate, predictedRate, rateName, predictedRateName, txtClass) => {
    const [shown] = newRows([row({ rate, predictedRate })])
    expect(shown?.uMarginList[0]).toMatchObject({ rateName, predictedRateName, txtClass, bgClass: '' })
  },
)

test('only rates that have changed flash', () => {
  const old = newRows([row({ rate: 1 }, { rate: 2 }, { rate: 3 })])
  const next = updatedRows([row({ rate: 1.1 }, { rate: 2 }, { rate: -3 })], old)
  expect(next?.[0]?.cMarginList.map(({ bgClass }) => bgClass)).toEqual(['green', '', 'red'])
  expect(updatedRows([row({ rate: 1 })], old)).toBeUndefined()
})
