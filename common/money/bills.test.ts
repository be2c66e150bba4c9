/*
 * Checks how records of bills turn into the texts of a list: the amounts with their labels, units
 * and signs, the description, and the marks of trial funds and coupons. Each case changes a few
 * fields of one plain deposit and compares the result as short strings.
 */
import { expect, test } from 'vitest'
import type { BillRecord } from '../records/wallets'
import { money } from '../texts/en/money'
import { setDictionary } from '../texts/translate'
import { textOf } from './bills'

// Set once for all tests, since `textOf` translates its labels while it runs; "Cont" is the unit
// of amounts counted in contracts.
setDictionary(() => ({ ...money, cont: 'Cont' }))

/**
 * Without changes this is a deposit: its group and type match none of the special codes, so its
 * amount is a plain change and no fee is shown.
 */
const bill = (fields: Partial<BillRecord>): BillRecord => ({
  createTime: Date.parse('2024-03-05T09:07:03+08:00'),
  coinUnit: 'USDT',
  tradeType: 1,
  firstLevelBillType: 1,
  secondLevelBillType: 1,
  secondLevelBillTypeName: 'Kind',
  amount: 5,
  ...fields,
})

/** "+" stands for a signed amount, "*" for a coloured one. */
const showAmounts = (fields: Partial<BillRecord>) =>
  textOf(bill(fields)).amounts.map(({ label, value, unit, isSigned, isColoured }) =>
    [label, `${isSigned ? '+' : ''}${isColoured ? '*' : ''}${value}`, unit].filter(Boolean).join(' '),
  )

/**
 * The group alone marks a liquidation, while a trade also needs `tradeType` 2 before its amount
 * counts as contracts.
 */
const [trade, liquidation] = [{ firstLevelBillType: 2 }, { firstLevelBillType: 7 }]
const contract = { tradeType: 2 } as const

// The order of the strings matters: a bonus comes first, then the profit or loss, the amount and
// the fee. A fee of 0 is still shown where one is due, and a used bonus of 5 turns into -5.
test.each<[string, Partial<BillRecord>, string[]]>([
  ['a deposit', {}, ['+*5']],
  ['a withdrawal', { secondLevelBillType: 8, fee: -1 }, ['+*5', 'Fee +*-1']],
  ['a spot trade', { ...trade, fee: -0.1 }, ['+*5', 'Fee +*-0.1']],
  ['an opened position', { ...trade, ...contract, secondLevelBillType: 16, fee: 0 }, ['5 Cont', 'Fee +*0']],
  [
    'a position paid by a bonus',
    { ...trade, ...contract, secondLevelBillType: 17, fee: 0, deductionBonus: 2, deductionBonusStr: '2.0' },
    ['Paid by bonus 2.0', '5 Cont', 'Fee +*0'],
  ],
  [
    'a closed position',
    { ...trade, ...contract, secondLevelBillType: 18, profitLoss: -3, fee: -1 },
    ['PnL +*-3', '5 Cont', 'Fee +*-1'],
  ],
  [
    'a liquidation',
    { ...liquidation, ...contract, profitLoss: -9, fee: 0 },
    ['PnL +*-9', '5 Cont', 'Fee +*0'],
  ],
  ['a granted bonus', { ...trade, ...contract, secondLevelBillType: 64 }, ['5']],
  ['a used bonus', { ...trade, ...contract, secondLevelBillType: 65 }, ['+*-5']],
  ['a gas fee', { secondLevelBillType: 33, tradeType: 3 }, ['Gas fee +5 $']],
  ['a trade on a chain', { ...trade, tradeType: 3, chainFee: -2 }, ['+*5', 'Gas fee +*-2 $']],
  ['a withdrawal from a chain', { tradeType: 3, firstLevelBillType: 3 }, ['+*5']],
  ['money sent to a member', { secondLevelBillType: 55, fee: 0 }, ['+*5', 'Fee +*0']],
  ['earnings', { tradeType: 4, ...trade }, ['+*5']],
])('shows the amounts of %s', (_, fields, amounts) => expect(showAmounts(fields)).toEqual(amounts))

// A name such as "BTC/USDT" is a pair and stands before the kind of bill; a name without a slash
// is the other side and comes last.
test.each<[Partial<BillRecord>, string]>([
  [{ exchangeName: 'BTC/USDT' }, 'BTC/USDT Kind'],
  [{ exchangeName: 'BTC/USDT', ...contract }, 'BTCUSDT Perp Kind'],
  [{ exchangeName: 'Corner Café', secondLevelBillType: 10 }, 'Kind - Corner Café'],
  [{ transferAccount: 'a***@b.c', secondLevelBillType: 13 }, 'Kind - a***@b.c'],
  [{ blindBoxTypeName: 'Gold', secondLevelBillType: 49 }, 'Gold'],
])('describes %o as "%s"', (fields, description) => {
  // The first detail is the time, which would differ with the time zone of the machine.
  const { details, counterparty } = textOf(bill(fields))
  expect([details.slice(1).join(' '), counterparty].filter(Boolean).join(' - ')).toBe(description)
})

test('shows that a trial position costs nothing', () => {
  // The group makes this a closing and the coupon type makes it a trial, so the loss of 1 brings
  // the mark.
  const trial = { ...contract, ...liquidation, couponType: 3, trialFeeAmount: 50, profitLoss: -1 }
  expect(textOf(bill(trial))).toMatchObject({
    title: '50 USDT Trial funds',
    marks: ['(nothing to pay)'],
  })
  expect(textOf(bill({ deductionFee: 0.5, deductionFeeStr: '0.500000000' })).coupon).toBe('(Coupon 0.5)')
})
