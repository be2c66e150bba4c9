/*
 * Checks the pure calculations behind a transfer: what is free in both accounts, what "all"
 * amounts to, which account a transfer starts from, what is sent and when a trial ends. The two
 * wallets below are the common starting point, and the tables vary single fields of them.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { accountsOf, endsTrial, sourceFor, transferOf, maxAmount } from './transfer'

/**
 * `balance` and `balanceStr` differ on purpose: the expected 12.3456789 can only come from the
 * text, cut after eight decimals.
 */
const spot = { id: 7, balance: 12.5, balanceStr: '12.345678901234567890', frozenBalance: 3 }
const contract = { balance: 100, frozenBalance: 20, generalLedgerBonus: 30 }

// 100 less a bonus of 30 leaves 70, and a bonus of 120 gives 0 instead of -20. An empty bonus
// counts as zero, and the ninth decimal is cut, not rounded up.
test.each([
  ['a bonus', contract, '70'],
  ['a bonus larger than the balance', { ...contract, generalLedgerBonus: 120 }, '0'],
  ['a balance as text', { ...contract, balance: '1000.123456789', generalLedgerBonus: '' }, '1000.12345678'],
])('calculates what can leave the contract account with %s', (_, funds, free) => {
  expect(accountsOf(spot, funds).contract.free).toBe(free)
})

test('rounds the whole amount down to the decimals of the field', () => {
  expect(maxAmount(accountsOf(spot, contract).spot)).toBe('12.3456789')
})

// The reserve is 2% of the margin less a current profit. A margin of 500 needs 10: a loss doesn't
// raise that (90), a profit of 4 lowers it to 6 (94), and a profit of 40 covers it (100). A margin
// of 9000 needs 180, more than the balance, so nothing can leave.
test.each([
  ['no crossed positions', {}, '100'],
  ['losing positions', { crossPrincipalBalance: 500, crossProfitAndLoss: -40 }, '90'],
  ['positions with a small profit', { crossPrincipalBalance: 500, crossProfitAndLoss: 4 }, '94'],
  ['positions with a large profit', { crossPrincipalBalance: 500, crossProfitAndLoss: 40 }, '100'],
  [
    'positions that need more than the balance',
    { crossPrincipalBalance: 9000, crossProfitAndLoss: -40 },
    '0',
  ],
])('keeps a reserve for the next price move with %s', (_, crossed, whole) => {
  const funds = { ...contract, balance: 100, generalLedgerBonus: 0, ...crossed }
  expect(maxAmount(accountsOf(spot, funds).contract)).toBe(whole)
})

test.each([
  ['contract', 'spot'],
  ['overview', 'spot'],
  ['cash', 'contract'],
  ['spot', 'contract'],
  [undefined, 'contract'],
])('a transfer opened from %s starts with the %s account', (type, source) =>
  expect(sourceFor(type)).toBe(source),
)

test('names the spot wallet, and sends the amount without an exponent', () => {
  const accounts = accountsOf(spot, contract)
  expect(transferOf(createDecimal('0.00000010'), 'spot', accounts)).toEqual({
    unit: 'USDT',
    amount: '0.0000001',
    from: 0,
    to: 1,
    fromWalletId: 7,
  })
  expect(transferOf(createDecimal('012.5'), 'contract', accounts)).toEqual({
    unit: 'USDT',
    amount: '12.5',
    from: 1,
    to: 0,
    toWalletId: 7,
  })
})

// Only an amount above the profit of 10 ends the trial, so exactly 10 does not.
test.each([
  ['10', {}, false],
  ['10.01', {}, true],
  ['10.01', { validStatus: false }, false],
  ['10.01', { activityStatus: 2 }, false],
])('removing %s during a trial with %o ends it: %s', (amount, tips, ends) => {
  const trial = { validStatus: true, activityStatus: 1, profitAmount: '10', ...tips }
  expect(endsTrial(createDecimal(amount), trial)).toBe(ends)
})
