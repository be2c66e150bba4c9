import type { PositionWallet } from '@common/records/orders'
import { expect, test } from 'vitest'
import { atMarkPrice, formatPosition, newestFirst } from './position'
import { holdings, short } from './testing'

const account = { crossPrincipalBalance: 100, realBalance: 0, crossProfitAndLoss: -20 }
const entriesOf = (fields: Partial<PositionWallet> = {}, base?: 'opening' | 'current') =>
  formatPosition(holdings(fields), account, 1, base)
const noLong = { usdtBuyPosition: 0, usdtBuyAmount: 0 }
const noMargin = { usdtBuyPrincipalAmount: 0, initUsdtBuyPrincipalAmount: 0 }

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
    'a short that orders hold in part',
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
    'a side that orders hold wholly',
    { usdtBuyPosition: 0, usdtFrozenBuyPosition: 2 },
    [{ position: '2', avaPosition: 0 }],
  ],
  ['nothing held, whatever the margin says', noLong, []],
  [
    'crossed positions share one ratio',
    { usdtPattern: 'CROSSED', ...short },
    [{ mRatio: '0.8' }, { mRatio: '0.8' }],
  ],
  ['a trial position counts in contracts', { usdtBuyTrialPosition: 5 }, [{ isTrail: true, unitType: 1 }]],
  ['without margin there is no ratio', noMargin, [{ plRatio: undefined, mRatio: undefined }]],
  [
    'what the exchange leaves out hides no position',
    { usdtBuyProfitAndLoss: undefined, usdtBuyPrincipalAmount: undefined },
    [{ price: 400, pl: '10', plRatio: undefined, mRatio: '1.1' }],
  ],
  [
    'exact where floating numbers are not',
    { usdtBuyAmount: 0.3, usdtBuyPrice: 2000 },
    [{ amountPrice: '600' }],
  ],
  ['a contract without description', { contractCoin: undefined }, []],
  ['a contract without number', { contractId: 0 }, []],
])('%s', (_, fields, expected) => {
  const entries = entriesOf(fields)
  expect(entries).toHaveLength(expected.length)
  expect(entries).toMatchObject(expected)
})

test('a crossed position waits for the figures of the account, but not for each of them', () => {
  const crossed = holdings({ usdtPattern: 'CROSSED' })
  expect(formatPosition(crossed, undefined, 1)).toEqual([])
  const half = { ...account, crossProfitAndLoss: undefined } as unknown as typeof account
  expect(formatPosition(crossed, half, 1)).toMatchObject([{ position: '5', mRatio: undefined }])
})

test('added margin counts where the ratio is one of the margin now', () => {
  const added = { usdtBuyProfitAndLoss: -20, initUsdtBuyPrincipalAmount: 100, usdtBuyPrincipalAmount: 150 }
  expect(entriesOf(added)[0]?.mRatio).toBe('0.8')
  expect(entriesOf(added, 'current')[0]?.mRatio).toMatch(/^0\.8666/)
})

test('a long gains and a short loses as the mark price rises', () => {
  const [long, held] = entriesOf(short)
  if (!long || !held) throw new Error('two positions expected')
  expect(atMarkPrice(long, 500)).toMatchObject({ price: 500, pl: '15', plRatio: '0.3', mRatio: '1.15' })
  expect(atMarkPrice(held, 500)).toMatchObject({ price: 500, pl: '-10', plRatio: '-0.5' })
  expect(atMarkPrice(long, 0)).toBe(long)
})

test('the side that was opened last comes first', () => {
  expect(newestFirst(entriesOf(short)).map(({ direction }) => direction)).toEqual(['SELL', 'BUY'])
})
