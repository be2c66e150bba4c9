/*
 * Follows withdrawals from request to end: held, reviewed, sent, cancelled, rejected or failed,
 * with the balances, bills and ledger sums at each stage. Further tests cover refused requests,
 * the use and blocking of codes, payments to another member's deposit address and the address
 * book. The shared setup gives Anna 10,000 USDT and a request that is valid as it stands, so that
 * each case changes just the field it is about. Time passes only when a test advances the clock.
 */
import { addressBook, transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { membersForTests, rightCode } from './testing'

/**
 * Has the form of a TRC20 address: a T and 33 more characters.
 */
const address = `T${'9'.repeat(33)}`
const request = { coinName: 'Tether', coinprotocol: 'TRC20', address, money: '5000' }
const codes = { emailCode: rightCode, googleCode: rightCode }

function withdrawalsForTests() {
  const exchange = membersForTests()
  const { anna, ask, refusal, give } = exchange
  give(anna.user.id, 'USDT', 10_000)
  anna.security.realVerified = 1
  // Requests a fresh mail code each time, since a code is good for one withdrawal.
  const withdraw = (more = {}) => {
    ask(wallets.withdrawCode, { type: '1' }, anna)
    return String(ask(wallets.withdrawCreate, { ...request, ...codes, ...more }, anna).id)
  }
  return {
    ...exchange,
    withdraw,
    // Requests no code itself, so a test decides which codes exist when the refusal is due.
    refused: (more = {}) => refusal(wallets.withdrawCreate, { ...request, ...codes, ...more }, anna),
    status: (id: string) => ask(wallets.withdrawDetail, { id }, anna).status,
    bills: () => exchange.ledger.bills(anna.user.id).map(({ kind, amount }) => `${kind} ${amount}`),
  }
}

test('holds, reviews and sends a withdrawal, minus its fee', () => {
  const { anna, withdraw, status, owns, clock, ask, bills, ledger } = withdrawalsForTests()
  const id = withdraw()
  // The fee is 0.1%, at least 1 USDT.
  expect(ask(wallets.withdrawDetail, { id }, anna)).toMatchObject({ fee: 5, realMoney: 4995, hash: '' })
  // In review: the full 5,000 is held, with the fee still inside it.
  expect([status(id), ...owns(anna.user.id, 'USDT')]).toEqual([0, '5000', '5000'])
  clock.advance(30_000)
  // After 30 seconds the review is passed, but the coins stay held until the chain has taken them.
  expect([status(id), ...owns(anna.user.id, 'USDT')]).toEqual([1, '5000', '5000'])
  clock.advance(20_000)
  // At 50 seconds the held coins are gone, and only now is there a transaction hash.
  expect([status(id), ...owns(anna.user.id, 'USDT')]).toEqual([2, '5000', '0'])
  expect(ask(wallets.withdrawDetail, { id }, anna).hash).toMatch(/^[0-9a-f]{64}$/)
  expect(bills()).toEqual(['deposit 10000', 'withdrawal -5000'])
  // The purse for the outside world is as far below zero as members and house are above it.
  expect(ledger.sums().USDT?.toFixed()).toBe('0')
})

// The number is the final status: 4 cancelled, −1 rejected, 3 failed.
test.each([
  [
    'cancelled in time',
    4,
    (exchange: ReturnType<typeof withdrawalsForTests>, id: string) =>
      void exchange.ask(wallets.withdrawCancel, { id }, exchange.anna),
  ],
  ['refused by the review', -1, () => {}],
  ['refused by its chain', 3, () => {}],
] as const)('returns the money of a withdrawal that is %s, once', (_, end, act) => {
  const exchange = withdrawalsForTests()
  const { anna, withdraw, status, owns, clock, refusal, bills, money } = exchange
  // Must be set before the withdrawal is created, as it applies to the next one.
  if (end !== 4) money.withdrawals.setNextOutcome(end === 3 ? 'failed' : 'rejected')
  const id = withdraw()
  act(exchange, id)
  clock.advance(60_000)
  expect([status(id), ...owns(anna.user.id, 'USDT')]).toEqual([end, '10000', '0'])
  // Cancelling after the end is refused, whatever the end was. Otherwise the 5,000 could come back
  // a second time.
  expect(refusal(wallets.withdrawCancel, { id }, anna)).toBe('This withdrawal can no longer be cancelled.')
  expect(bills()).toEqual(['deposit 10000', 'withdrawal -5000', 'withdrawalReturned 5000'])
})

// The amounts lie right at the limits: 9.9999 is just below the minimum of 10. Five decimals are
// too many, while 10000.0001 has four, passes that check and fails for the balance.
test.each([
  ['an address of another chain', { address: `0x${'1'.repeat(40)}` }, /not an address/],
  ['a closed network', { coinprotocol: 'AVAXC' }, /suspended/],
  ['a network that the coin is not on', { coinprotocol: 'BTC' }, /suspended/],
  ['less than the minimum', { money: '9.9999' }, /smallest withdrawal is 10 USDT/],
  ['more decimals than the coin has', { money: '10.00001' }, /check the amount/],
  ['more than there is', { money: '10000.0001' }, /balance is too small/],
  ['one code', { googleCode: '' }, /code is wrong/],
  ['a wrong code', { emailCode: '654321' }, /code is wrong/],
])('refuses %s, and moves no money', (_, more, text) => {
  const { anna, refused, ask, owns } = withdrawalsForTests()
  // With a valid mail code in place, a case can't be refused merely because none was sent.
  ask(wallets.withdrawCode, { type: '1' }, anna)
  expect(refused(more)).toMatch(text)
  expect(owns(anna.user.id, 'USDT')).toEqual(['10000', '0'])
})

test('accepts a code for one withdrawal, and keeps it valid if the other code was wrong', () => {
  const { anna, refused, ask } = withdrawalsForTests()
  ask(wallets.withdrawCode, { type: '1' }, anna)
  // The mail code was right here, and this failure must not use it up: the next line succeeds with
  // the same one.
  expect(refused({ googleCode: '000000' })).toMatch(/code is wrong/)
  ask(wallets.withdrawCreate, { ...request, ...codes }, anna)
  expect(refused()).toMatch(/code is wrong/)
})

// The mail code is right throughout, so it is the phone code that decides. Together the two are
// enough without the authenticator, as the last step shows.
test('blocks the phone code for a while after five wrong attempts', () => {
  const { anna, refused, refusal, ask, clock } = withdrawalsForTests()
  const sendSms = () => refusal(wallets.withdrawCode, { type: '2' }, anna)
  const both = { googleCode: '', mobileCode: '123456' }
  ask(wallets.withdrawCode, { type: '1' }, anna)
  expect(sendSms()).toBeUndefined()
  for (let tries = 0; tries < 5; tries++)
    expect(refused({ ...both, mobileCode: '000000' })).toMatch(/code is wrong/)
  // Even the right code fails after five wrong ones, and a new message is refused as well.
  expect([refused(both), sendSms()]).toEqual([
    expect.stringMatching(/code is wrong/),
    expect.stringMatching(/too often/),
  ])
  clock.advance(30_000)
  // The order matters: the new message has to be sent before its code can be accepted.
  expect([sendSms(), refused(both)]).toEqual([undefined, undefined])
})

// The address is Ben's own deposit address, so the coins arrive as his deposit: 100 minus the
// minimum fee of 1. The two minutes cover the review, the sending and the arrival.
test('credits a withdrawal to another member’s address', () => {
  const { anna, ben, withdraw, clock, ask, owns } = withdrawalsForTests()
  const { address: memo } = ask(transfers.createAddress, { protocol: 'TRC20' }, ben)
  withdraw({ address: memo, money: '100' })
  clock.advance(120_000)
  expect(owns(anna.user.id, 'USDT')).toEqual(['9900', '0'])
  expect(owns(ben.user.id, 'USDT')).toEqual(['99', '0'])
})

test('saves valid addresses once, and confirms them when withdrawing', () => {
  const { anna, ben, ask, refusal } = withdrawalsForTests()
  const entry = { chainSymbol: 'USDT', protocol: 'TRC20', address, tag: 'my wallet' }
  const list = (filter = {}) => ask(addressBook.list, { chainSymbol: 'USDT', ...filter }, anna).records
  // The same address is refused under ERC20, so it is checked against the protocol it is saved
  // for.
  expect(refusal(addressBook.add, { ...entry, protocol: 'ERC20' }, anna)).toMatch(/not an address/)
  ask(addressBook.add, entry, anna)
  expect(refusal(addressBook.add, entry, anna)).toMatch(/already/)
  expect(list()).toEqual([
    { id: 1, address, protocol: 'TRC20', protocolName: 'Tron (TRC20)', tag: 'my wallet' },
  ])
  // On a chain with memos many people share one address, so entries with different tags are
  // different entries. The same address with the same tag is refused.
  const shared = { chainSymbol: 'ATOM', protocol: 'ATOM', address: `cosmos1${'q'.repeat(38)}` }
  for (const tag of ['MEMO 1', 'MEMO 2']) ask(addressBook.add, { ...shared, tag }, anna)
  expect(refusal(addressBook.add, { ...shared, tag: 'MEMO 2' }, anna)).toMatch(/already/)
  // Address books are separate: what Anna saved doesn't count for Ben.
  expect(refusal(wallets.isAddressSaved, { address }, ben)).toMatch(/not in your address book/)
  expect(refusal(wallets.isAddressSaved, { address }, anna)).toBeUndefined()
  ask(addressBook.edit, { ...entry, id: '1', tag: '' }, anna)
  // An empty `chainSymbol` doesn't narrow the list, so the id alone finds the entry.
  expect(list({ chainSymbol: '', id: '1' })[0]?.tag).toBe('')
  ask(addressBook.remove, { id: '1' }, anna)
  expect(list()).toEqual([])
})
