/*
 * Checks the text and colour of funding rates, and the highlights after an update.
 */
import { expect, test } from 'vitest'
import { formatRows, updateRows, type Entry, type Row } from './rates'

/**
 * Both lists hold the same entries, so a test may look at either.
 */
const row = (...rates: Partial<Entry>[]): Row => {
  const entries = rates.map((rate) => ({ exchangeName: 'A', exchangeLogo: '', ...rate }))
  return { symbol: 'BTC', symbolLogo: '', uMarginList: entries, cMarginList: entries }
}

// The fourth case rounds a half up, and its predicted 0 leaves the colour alone. In the last one
// the negative prediction turns red into green.
test.each([
  [0.01, undefined, '0.0100%', '-', ''],
  [0.0123, undefined, '0.0123%', '-', 'red'],
  [-0.005, undefined, '-0.0050%', '-', 'green'],
  ['0.00505', 0, '0.0051%', '-', 'deep-green'],
  [0, '', '-', '-', ''],
  [0.02, -0.01, '0.0200%', '-0.0100%', 'green'],
])(
  'shows %s and predicted %s as %s and %s in "%s"',
  (rate, predictedRate, rateName, predictedRateName, txtClass) => {
    const [shown] = formatRows([row({ rate, predictedRate })])
    expect(shown?.uMarginList[0]).toMatchObject({ rateName, predictedRateName, txtClass, bgClass: '' })
  },
)

test('highlights only rates that have changed', () => {
  const old = formatRows([row({ rate: 1 }, { rate: 2 }, { rate: 3 })])
  const next = updateRows([row({ rate: 1.1 }, { rate: 2 }, { rate: -3 })], old)
  expect(next?.[0]?.cMarginList.map(({ bgClass }) => bgClass)).toEqual(['green', '', 'red'])
  // One exchange where there were three counts as incomplete.
  expect(updateRows([row({ rate: 1 })], old)).toBeUndefined()
})
