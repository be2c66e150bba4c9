/*
 * Checks the pure steps of a transfer: the summary, the first problem, and the request. The tables
 * vary one valid transfer of 0.01 BTC with a fee of 0.0001.
 */
import { formatDecimal } from '@common/numbers'
import { expect, test } from 'vitest'
import { type TransferDraft, problemWith, summaryOf, type Terms, transferOf } from './transfer'

const terms: Terms = {
  unit: 'BTC',
  coinName: 'Bitcoin',
  usdtRate: 60_000,
  balance: '0.12345678',
  fee: '0.0001',
  minAmount: 0.001,
  maxAmount: 0.1,
  sentThisMonth: 0,
}
const receivers = { phone: '13800000003', email: 'cleo@example.com', uid: '1003' }
const entered: TransferDraft = { way: 'phone', receivers, areaCode: '86', amount: '0.01', remark: 'hi' }

// The fee is taken from the amount and leaves no less than 0: 0.00005 is below the fee, so 0
// arrive. The worth ignores the fee: 0.01 × 60000 = 600. "." and 0 have no result, shown as --.
test.each<[string, string, string]>([
  ['0.01', '0.0099', '600'],
  ['0.0001', '0', '6'],
  ['0.00005', '0', '3'],
  ['.', '--', '--'],
  ['0', '--', '--'],
])('of %s BTC, %s arrive, worth %s USDT before the fee', (amount, arrives, worth) => {
  const summary = summaryOf({ ...entered, amount }, terms)
  expect([formatDecimal(summary.received), formatDecimal(summary.usdtValue)]).toEqual([arrives, worth])
})

// Amounts equal to the minimum or the balance pass. A maxAmount of 0 sets no limit, so the balance
// decides.
test.each<[Partial<TransferDraft>, Partial<Terms>, string | undefined]>([
  [{}, {}, undefined],
  [{ receivers: { ...receivers, phone: '' } }, {}, 'internalTransfer.noReceiver'],
  [{ way: 'uid', receivers: { ...receivers, phone: '' } }, {}, undefined],
  [{ amount: '' }, {}, 'canNotBeEmpty'],
  [{ amount: '0.001' }, {}, undefined],
  [{ amount: '0.00099999' }, {}, 'internalTransfer.zuishao0.001 BTC'],
  [{ amount: '0.10000001' }, {}, 'internalTransfer.zuiduo0.1 BTC'],
  [{ amount: '0.12345678' }, { maxAmount: 0 }, undefined],
  [{ amount: '0.12345679' }, { maxAmount: 0 }, 'zhanghukeyongyue0.12345678 BTC'],
  [{ amount: '0' }, { minAmount: 0 }, 'canNotBeEmpty'],
])('checks a transfer with %o and the terms %o: %s', (change, limits, problem) => {
  const limited = { ...terms, ...limits }
  expect(problemWith(summaryOf({ ...entered, ...change }, limited), limited)?.join('')).toBe(problem)
})

test.each([
  ['phone', '+86 13800000003', { areaCode: '86', mobile: '13800000003' }],
  ['email', 'cleo@example.com', { email: 'cleo@example.com' }],
  ['uid', '1003', { uid: '1003' }],
] as const)('identifies the receiver by %s only', (way, receiver, fields) => {
  // So small an amount must stay a plain decimal, not 1e-8, and the draft's other receivers must
  // not be sent.
  const draft = { ...entered, way, amount: '0.00000001' }
  const summary = summaryOf(draft, terms)
  expect(summary.receiver).toBe(receiver)
  expect(transferOf(draft, summary, terms)).toEqual({
    way,
    coinName: 'Bitcoin',
    amount: '0.00000001',
    remark: 'hi',
    ...fields,
  })
})
