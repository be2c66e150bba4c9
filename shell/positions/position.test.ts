/*
 * Checks how a wallet record becomes position entries and how these follow a new mark price. The
 * records come from positionRecord with a few fields changed, and the expected objects name just
 * the fields that matter to a case.
 */
import type { PositionWallet } from '@common/records/orders'
import { expect, test } from 'vitest'
import { atMarkPrice, formatPosition, newestFirst } from './position'
import { positionRecord, short } from './testing'

/**
 * The ratio of crossed positions follows from this: 100 less a loss of 20, divided by 100, is 0.8.
 */
const account = { crossPrincipalBalance: 100, realBalance: 0, crossProfitAndLoss: -20 }
/**
 * Leaving out the base passes undefined, so the default of formatPosition, the opening margin,
 * applies.
 */
const entriesOf = (fields: Partial<PositionWallet> = {}, base?: 'opening' | 'current') =>
  formatPosition(positionRecord(fields), account, 1, base)
const noLong = { usdtBuyPosition: 0, usdtBuyAmount: 0 }
/**
 * Both margins are 0, which would divide by zero; the ratios must be undefined instead.
 */
const noMargin = { usdtBuyPrincipalAmount: 0, initUsdtBuyPrincipalAmount: 0 }

// Covers both sides of a record and the fields that may be missing. A side counts if its free or
// its held size is above 0 and its open price is numeric, so a margin alone makes no position.
// Without a PnL it is calculated from the open price: 0.05 coins that rose from 200 to 400 give
// 10.
test.each<[string, Partial<PositionWallet>, object[]]>([
  [
    'a long with its own margin',
    {},
    [{ direction: 'BUY', position: '5', avaPosition: 5, amountPrice: '10', plRatio: '0.2', mRatio: '1.1' }],
  ],
  [
    'both sides, the long first',
    short,
    [
      { id: 1, direction: 'BUY' },
      { id: 1, direction: 'SELL' },
    ],
  ],
  [
    'a short partly held by orders',
    { ...noLong, ...short },
    [
      {
        direction: 'SELL',
        position: '5',
        avaPosition: 3,
        frozenPosition: 2,
        amount: '0.05',
        amountPrice: '15',
      },
    ],
  ],
  [
    'a side wholly held by orders',
    { usdtBuyPosition: 0, usdtFrozenBuyPosition: 2 },
    [{ position: '2', avaPosition: 0 }],
  ],
  ['no position, despite a margin', noLong, []],
  [
    'crossed positions with one shared ratio',
    { usdtPattern: 'CROSSED', ...short },
    [{ mRatio: '0.8' }, { mRatio: '0.8' }],
  ],
  ['a trial position, always in contracts', { usdtBuyTrialPosition: 5 }, [{ isTrail: true, unitType: 1 }]],
  ['no ratio without margin', noMargin, [{ plRatio: undefined, mRatio: undefined }]],
  [
    'a position with missing fields',
    { usdtBuyProfitAndLoss: undefined, usdtBuyPrincipalAmount: undefined },
    [{ price: 400, pl: '10', plRatio: undefined, mRatio: '1.1' }],
  ],
  [
    'one side although the other has no open price',
    { ...short, usdtBuyPrice: undefined },
    [{ direction: 'SELL', amountPrice: '15' }],
  ],
  [
    'both sides although a margin is malformed',
    { ...short, initUsdtBuyPrincipalAmount: '-' },
    [{ direction: 'BUY', plRatio: '0.2', mRatio: undefined }, { direction: 'SELL' }],
  ],
  ['exact decimals', { usdtBuyAmount: 0.3, usdtBuyPrice: 2000 }, [{ amountPrice: '600' }]],
  ['a contract without description', { contractCoin: undefined }, []],
  ['a contract without number', { contractId: 0 }, []],
])('reads %s', (_, fields, expected) => {
  const entries = entriesOf(fields)
  expect(entries).toHaveLength(expected.length)
  expect(entries).toMatchObject(expected)
})

test('hides a crossed position until the account is loaded, but not if a field is missing', () => {
  const crossed = positionRecord({ usdtPattern: 'CROSSED' })
  // No account at all hides the position, whereas an account lacking one field only costs it the
  // ratio.
  expect(formatPosition(crossed, undefined, 1)).toEqual([])
  const incomplete = { ...account, crossProfitAndLoss: undefined } as unknown as typeof account
  expect(formatPosition(crossed, incomplete, 1)).toMatchObject([{ position: '5', mRatio: undefined }])
})

test('includes added margin in the ratio if it is based on the current margin', () => {
  // A loss of 20 leaves 80 of the opening margin of 100, or 0.8. Measured by the current margin it
  // leaves 130 of 150, or about 0.8667.
  const added = { usdtBuyProfitAndLoss: -20, initUsdtBuyPrincipalAmount: 100, usdtBuyPrincipalAmount: 150 }
  expect(entriesOf(added)[0]?.mRatio).toBe('0.8')
  expect(entriesOf(added, 'current')[0]?.mRatio).toMatch(/^0\.8666/)
})

test('recalculates the PnL of longs and shorts at a new mark price', () => {
  const [long, shortEntry] = entriesOf(short)
  if (!long || !shortEntry) throw new Error('two positions expected')
  // A rise of 100 on 0.05 coins adds 5 to the PnL of 10. The ratios have different bases: 15 of
  // the current margin of 50 is 0.3, and 115 of the opening margin of 100 is 1.15.
  expect(atMarkPrice(long, 500)).toMatchObject({ price: 500, pl: '15', plRatio: '0.3', mRatio: '1.15' })
  // The short loses what the long gains, so its PnL falls by 5 to -10.
  expect(atMarkPrice(shortEntry, 500)).toMatchObject({ price: 500, pl: '-10', plRatio: '-0.5' })
  // A price of 0 is ignored, and the very same object comes back.
  expect(atMarkPrice(long, 0)).toBe(long)
})

test('sorts positions by opening time, newest first', () => {
  // The entries arrive with the long first, so the reversed order shows that the opening time
  // decides.
  expect(newestFirst(entriesOf(short)).map(({ direction }) => direction)).toEqual(['SELL', 'BUY'])
})
