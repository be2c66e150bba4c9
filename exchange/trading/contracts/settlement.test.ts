/*
 * Checks where the money goes when contract positions close, are liquidated or are reversed, using
 * a real ledger and a market whose prices the tests set. A helper builds one member with a balance
 * and returns short functions to open, close and move prices. Tests usually open positions, jump
 * the price, close, and compare the balance with both the account's equity and the sum of its
 * bills. The insurance balance shows whether a loss went beyond what the member had to pay, and
 * the ledger's total must stay zero.
 */
import type { Pair } from '@common/records/markets'
import { expect, test } from 'vitest'
import { manualClock } from '../../core/clock'
import { toDecimal } from '../../money/amounts'
import { couponFor } from '../../money/coupons'
import type { Coupon } from '../../money/coupons'
import { createLedger } from '../../money/journal'
import { contractFree, house, outside } from '../../money/ledgerAccounts'
import { closePosition } from './closing'
import { createContractMarket } from './contractMarket'
import { openPosition } from './opening'
import { accountRecord, closedPositionRecord } from './records'
import { reversePosition } from './reversal'
import { setMarginMode } from './settings'
import { billed, jumpingMarket } from './testing'

const [btc, eth] = ['BTC/USDT', 'ETH/USDT'] as const
type Side = 'long' | 'short'
/**
 * Without crossed, the position is opened with isolated margin.
 */
interface Held {
  pair: Pair
  side: Side
  contracts: number
  crossed?: boolean
}

/** A member with money, and a market at 1,000 and 500 USDT that fills every order at its price. */
function trader(money: number) {
  const clock = manualClock()
  const ledger = createLedger(clock)
  const { market, jump } = jumpingMarket()
  // Read again for every order, so offer changes the price of later fills while the last price,
  // which decides on liquidation, stays where it is.
  let offered = 1
  // A single offer of a huge amount, so an order of any size used here fills at once and at one
  // price.
  market.orders = function* (_, pair) {
    yield { price: (market.lastPrice('contract', pair) ?? 0) * offered, amount: 1e6 }
  }
  const contractMarket = createContractMarket(clock, ledger, market, () => {})
  // The deposit comes from an outside account instead of appearing from nowhere, which is why the
  // ledger still adds up to zero. It is also the member's first bill.
  ledger.move(outside.chains, contractFree(1), 'USDT', money, { received: { kind: 'transferIn' } })
  const positionPair = (pair: Pair, isTrial = false) => {
    const contract = contractMarket.contract(pair)
    if (!contract) throw new Error(`no contract ${pair}`)
    return contractMarket.positionPairs.of({ member: 1, isTrial, contract })
  }
  return {
    ledger,
    contractMarket,
    jump,
    positionPair,
    /** Multiplies the price that later orders get. */
    offer: (times: number) => void (offered = times),
    /** With a leverage of 10. */
    open({ pair, side, contracts, crossed = false }: Held, coupon?: Coupon) {
      const { contract } = positionPair(pair)
      // The mode has to be set before opening, as it cannot change while contracts are held. A
      // coupon opens the separate trial pair, for which cross margin is refused, so it is skipped.
      if (!coupon) setMarginMode(contractMarket, positionPair(pair), crossed)
      const request = { member: 1, contract, isLong: side === 'long', size: { volume: toDecimal(contracts) } }
      return openPosition(contractMarket, { ...request, isTrial: Boolean(coupon), coupon })
    },
    close: (pair: Pair, side: Side, contracts: number, isTrial = false) =>
      closePosition(contractMarket, { position: positionPair(pair, isTrial)[side], contracts }),
    equity: () => Number(accountRecord(contractMarket, 1, '').equity),
    records: () =>
      contractMarket.closedPositions.of(1).map((closedPosition) => closedPositionRecord(closedPosition, 1)),
    balance: () => ledger.balance(contractFree(1), 'USDT').toNumber(),
    insurance: () => ledger.balance(house.insurance, 'USDT').toNumber(),
    // Adds up all ledger accounts, so '0' shows that no money was created or lost.
    sum: () => ledger.sums().USDT?.toString(),
  }
}

const long = (pair: Pair, contracts: number): Held => ({ pair, side: 'long', contracts, crossed: true })
const short = (pair: Pair, contracts: number): Held => ({ pair, side: 'short', contracts, crossed: true })

// The columns are the case, the deposit, the positions, the price jumps and the BTC contracts to
// close. 100 BTC contracts are worth 1,000 and take a margin of 100. A fall to 0.95 loses 50,
// which that margin covers, while a fall to 0.7 loses 300, so 200 must come from elsewhere.
test.each<[string, number, Held[], [Pair, number][], number]>([
  ['its own margin', 1_000, [long(btc, 100)], [[btc, 0.95]], 100],
  ['free money', 1_000, [long(btc, 100)], [[btc, 0.7]], 100],
  ['free money, for a partial close', 1_000, [long(btc, 100)], [[btc, 0.7]], 40],
  ['the margin of another', 250, [long(btc, 100), long(eth, 200)], [[btc, 0.84]], 100],
  ['the margins of the rest and of another', 250, [long(btc, 100), long(eth, 200)], [[btc, 0.8]], 90],
  [
    'the gains of another',
    205,
    [long(btc, 100), short(eth, 200)],
    [
      [eth, 0.5],
      [btc, 0.6],
    ],
    100,
  ],
  ['the gains of the opposite side', 205, [long(btc, 100), short(btc, 100)], [[btc, 0.6]], 100],
])('covers a cross-margin loss with %s', (_, money, held, jumps, contracts) => {
  const { open, jump, close, equity, insurance, sum, balance, ledger, contractMarket } = trader(money)
  for (const position of held) open(position)
  // The jumps run in the order listed. In the case with gains of another position, ETH has to fall
  // first, so that its short has gained before BTC drops.
  for (const [pair, factor] of jumps) jump(pair, factor)
  const before = equity()
  close(btc, 'long', contracts)
  // Equity already counts the open loss, so closing may lower it only by the fee: 0.0005 × 0.01 ×
  // 100 × 950 = 0.475 in the first case.
  const fee = 0.0005 * 0.01 * contracts * (contractMarket.markets.lastPrice('contract', btc) ?? 0)
  expect(equity()).toBeCloseTo(before - fee, 7)

  // Closes whatever is left, such as the 60 BTC contracts after the partial close of 40. For a
  // side that is already empty the count is 0.
  for (const { pair, side } of held)
    close(
      pair,
      side,
      contractMarket.positionPairs.ofMember(1).find(({ contract }) => contract.symbol === pair)?.[side]
        .contracts ?? 0,
    )
  // With nothing open, equity is plain balance. The comparison is exact, so even a tiny rounding
  // remainder between account and bills would fail.
  expect(balance()).toBe(equity())
  expect(balance()).toBe(billed(ledger, 1).toNumber())
  // An untouched insurance balance means that the member's own money covered the whole loss.
  expect([insurance(), sum()]).toEqual([0, '0'])
})

test('keeps the margin of the rest after partial closes at a loss', () => {
  const { open, jump, close, positionPair, contractMarket, records } = trader(1_000)
  open(long(btc, 100))
  jump(btc, 0.8)
  close(btc, 'long', 25)
  close(btc, 'long', 25)
  // Each close sells 25 contracts 200 lower and loses 50 on a margin of 25, a rate of -200%. The
  // extra loss comes from free money, so the 50 remaining contracts keep their margin of 50.
  expect(contractMarket.accounts.margin(positionPair(btc).long).toNumber()).toBe(50)
  expect(records().map(({ profitAndLoss, profitRate }) => [profitAndLoss, profitRate])).toEqual([
    [-50, -200],
    [-50, -200],
  ])
})

test('limits an isolated loss to its margin, also in the records', () => {
  const { open, offer, close, balance, ledger, records, insurance, sum } = trader(1_000)
  open({ pair: btc, side: 'long', contracts: 100 })
  // Only the fill price drops to 850. The last price stays at 1,000, so the position is not
  // liquidated before it is closed.
  offer(0.85)
  close(btc, 'long', 100)
  expect(records()).toMatchObject([{ profitAndLoss: -100, profitRate: -100 }])
  // The deposit of 1,000 less the opening fee of 0.5 and the margin of 100. The loss at 850 would
  // be 150, but the member pays no more than the margin.
  expect(balance()).toBe(899.5)
  expect(billed(ledger, 1).toNumber()).toBe(899.5)
  // Insurance carries the other 50 of the loss and the closing fee of 0.0005 × 850 = 0.425.
  expect([insurance(), sum()]).toEqual([-50.425, '0'])
})

test('uses the exact average of several opening prices', () => {
  const { open, jump, close, records, ledger, balance } = trader(1_000)
  const part = (contracts: number) => open({ pair: btc, side: 'long', contracts })
  part(1)
  jump(btc, 1.00001)
  part(2)
  jump(btc, 1.01)
  // The average opening price is 1,000.00666…, which no decimal holds exactly. Closing one
  // contract at a time would let the error of a rounded average show up three times.
  for (let turn = 0; turn < 3; turn++) close(btc, 'long', 1)
  // Bought for 30.0002, sold for 3 × 10.1001.
  const gained = records().reduce((all, { profitAndLoss }) => all.plus(profitAndLoss), toDecimal(0))
  expect(gained.toNumber()).toBeCloseTo(0.3001, 7)
  expect(balance()).toBe(billed(ledger, 1).toNumber())
})

// The last jump in a row is the one that liquidates, and earlier ones only prepare the account.
// The BTC position under test is always listed first.
test.each<[string, Held[], [Pair, number][]]>([
  ['long', [{ ...long(btc, 100), crossed: false }], [[btc, 0.85]]],
  ['short', [{ ...short(btc, 100), crossed: false }], [[btc, 1.2]]],
  ['crossed long', [long(btc, 100)], [[btc, 0.6]]],
  ['crossed short', [short(btc, 100)], [[btc, 1.4]]],
  [
    'crossed short beside one that has gained',
    [short(btc, 100), long(eth, 50)],
    [
      [eth, 1.4],
      [btc, 1.6],
    ],
  ],
  [
    'crossed long beside one that has lost',
    [long(btc, 100), long(eth, 50)],
    [
      [eth, 0.9],
      [btc, 0.7],
    ],
  ],
])('liquidates a %s at the shown price, before its margin is used up', (_, held, jumps) => {
  const { open, jump, contractMarket, positionPair, records, equity, ledger, sum } = trader(300)
  for (const heldPosition of held) open(heldPosition)
  for (const [pair, factor] of jumps.slice(0, -1)) jump(pair, factor)
  const position = positionPair(btc)[held[0]?.side ?? 'long']
  // Read after the preparing jumps, because gains and losses of other cross positions shift this
  // price, and before the last jump, because the position is gone afterwards.
  const shownPrice = contractMarket.accounts.liquidationPrice(position)?.toNumber() ?? 0
  const before = equity()
  for (const [pair, factor] of jumps.slice(-1)) jump(pair, factor)
  const [record] = records()
  expect(record).toMatchObject({ closeType: 2, symbol: btc })
  // The jump goes well past the liquidation price, yet the position must be closed at the price
  // that was shown.
  expect(record?.closeAveragePrice).toBeCloseTo(shownPrice, 9)
  const distance = Number(record?.collapsePrice) - shownPrice
  // The collapse price must lie beyond the liquidation price: lower for a long, higher for a
  // short. The sign is turned so that one check fits both.
  expect(position.isLong ? -distance : distance).toBeGreaterThan(0)
  expect(equity()).toBeLessThan(before)
  expect(equity()).toBeGreaterThanOrEqual(0)
  expect([sum(), ledger.bills(1).some(({ kind, price }) => kind === 'liquidation' && price)]).toEqual([
    '0',
    true,
  ])
})

test('leaves enough margin for the other cross-margin positions after a liquidation', () => {
  const { open, jump, equity, contractMarket, ledger, records } = trader(300)
  open(long(btc, 100))
  open(long(eth, 100))
  // A value of 1,500 USDT needs a reserve of 0.55%.
  jump(btc, 0.706)
  expect(records()).toMatchObject([{ symbol: btc, closeType: 2 }])
  // Only BTC is closed. Had its liquidation used up too much of the shared money, ETH would have
  // gone as well.
  expect(contractMarket.accounts.openPositions(1)).toHaveLength(1)
  // The ETH price has not moved, so its position has no open gain or loss, and free money plus
  // margin must be exactly the equity.
  const owned = contractMarket.accounts.freeMoney(1).plus(ledger.total(1, 'margin', 'USDT'))
  expect(owned.toNumber()).toBe(equity())
  expect(owned.toNumber()).toBe(billed(ledger, 1).toNumber())
})

// The last column is what reaches the account. At 1.0003 the gain of 0.3 is less than the closing
// fee of about 0.5, so nothing arrives. At 1.1 the gain is 100 and the fee 0.0005 × 1,100 = 0.55.
test.each([
  ['lost', 0.95, 0],
  ['gained less than its fee', 1.0003, 0],
  ['gained', 1.1, 100 - 0.55],
])('keeps the account separate from a trial position that has %s', (_, factor, brought) => {
  // A balance of 10 could not pay the margin of 100, so the position can only rest on the coupon.
  const { open, jump, close, balance, ledger } = trader(10)
  const coupon: Coupon = {
    no: '1',
    purpose: couponFor.trial,
    amount: toDecimal(120),
    remaining: toDecimal(120),
    from: 0,
    until: Infinity,
    isInUse: false,
  }
  open({ pair: btc, side: 'long', contracts: 100 }, coupon)
  jump(btc, factor)
  close(btc, 'long', 100, true)
  expect(balance()).toBeCloseTo(10 + brought, 7)
  expect(balance()).toBe(billed(ledger, 1).toNumber())
  // Opening and closing both show the coupon's full 120 as trial money, whatever the result, while
  // the deposit shows none.
  expect(ledger.bills(1).map(({ kind, trial }) => [kind, trial?.toNumber()])).toEqual([
    ['transferIn', undefined],
    ['openLong', 120],
    ['closeLong', 120],
  ])
})

test('reverses a losing cross-margin position completely if the account covers it', () => {
  // The fall to 820 loses 180, so about 219 of the 400 is left after fees. The opposite position
  // of 100 contracts needs a margin of only 82, so it can be opened in full.
  const { open, jump, contractMarket, positionPair } = trader(400)
  open(long(btc, 100))
  jump(btc, 0.82)
  reversePosition(contractMarket, positionPair(btc).long)
  expect(positionPair(btc).short.contracts).toBe(100)
})
