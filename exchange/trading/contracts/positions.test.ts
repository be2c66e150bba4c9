/*
 * Tests contract positions from the outside, through the calls that members make. Each test builds
 * its own trader with a market, a clock and a ledger, opens positions, moves the price or the
 * time, and compares what the calls report. Nothing happens in real time: prices change through
 * move and time passes through the clock, so the order of these steps decides what is triggered.
 * Balances are checked along with positions, because most rules here are about whose money pays.
 */
import { activities } from '@common/backend/activities'
import { contracts } from '@common/backend/contracts'
import { wallets } from '@common/backend/wallets'
import type { Pair } from '@common/records/markets'
import { expect, test } from 'vitest'
import { couponFor } from '../../money/coupons'
import { contractFree, house, outside } from '../../money/ledgerAccounts'
import { contractsForTests } from './testing'

/**
 * Wraps the test setup with shortcuts for member calls. The ledger and coupon calls in the tests
 * name this member as 1.
 */
function trader() {
  const setup = contractsForTests()
  const { ask, id, clock, markets } = setup
  return {
    ...setup,
    // By default this is a market order for 100 contracts at 20x. The fields are spread last, so a
    // test can override any of them.
    order: (pair: Pair, direction: 'long' | 'short', fields: Record<string, string> = {}) =>
      ask(contracts.open, {
        type: '0',
        contractCoinId: id(pair),
        leverage: '20',
        direction: direction === 'long' ? '0' : '1',
        volume: '100',
        ...fields,
      }),
    // Time has to pass after the push, since orders and liquidations react while the clock runs.
    // Factors compound over several calls: 0.96 and then 0.98 leave about 0.941 of the first
    // price.
    move(pair: Pair, factor: number) {
      markets.push(pair, factor, 5)
      clock.advance(10_000)
    },
    account: () => ask(wallets.swapWallet),
    positions: () => ask(contracts.positions),
    closed: (fields = {}) => ask(contracts.positionHistory, fields).records,
  }
}
const [btc, eth] = ['BTC/USDT', 'ETH/USDT']

test.each(['long', 'short'] as const)(
  'liquidates an isolated %s at its liquidation price, and takes only its margin',
  (side) => {
    const { order, move, account, positions, closed, ledger } = trader()
    order(btc, side)
    const [position] = positions()
    const [margin, shownPrice] =
      side === 'long'
        ? [position?.usdtBuyPrincipalAmount, position?.buyForcePrice]
        : [position?.usdtSellPrincipalAmount, position?.sellForcePrice]
    // Read after the margin has left the balance. An isolated liquidation may cost that margin and
    // no more, so the balance must be the same afterwards.
    const before = Number(account().balance)
    // At 20x the margin is about 5% of the value. A move of 4% against the position leaves it
    // open, and the next one brings the total to about 6%, past what the margin covers.
    move(btc, side === 'long' ? 0.96 : 1.04)
    expect(positions()).toHaveLength(1)
    move(btc, side === 'long' ? 0.98 : 1.02)
    expect(positions()).toEqual([])
    expect(Number(account().balance)).toBe(before)
    const [record] = closed()
    expect(record).toMatchObject({ closeType: 2, profitAndLoss: -Number(margin) })
    // The average closing price may differ from the price shown to the member by about half a
    // percent.
    expect(Number(record?.closeAveragePrice) / Number(shownPrice)).toBeCloseTo(1, 2)
    expect(ledger.balance(house.insurance, 'USDT').greaterThan(0)).toBe(true)
  },
)

test('covers cross-margin positions with the whole account', () => {
  const { ask, order, move, account, positions, closed, id } = trader()
  // The mode has to be set before the orders, as it can't change while a position is open.
  for (const pair of [btc, eth])
    ask(contracts.setMarginMode, { contractCoinId: id(pair), targetPattern: '0' })
  order(btc, 'long', { volume: '1000' })
  order(eth, 'short')
  const free = Number(account().realBalance)
  expect(positions().map(({ usdtPattern }) => usdtPattern)).toEqual(['CROSSED', 'CROSSED'])
  move(btc, 0.97)
  expect(positions()).toHaveLength(2)
  // Money that covers losses can't be spent or withdrawn.
  const { balance, crossProfitAndLoss, realBalance } = account()
  // The unrealized loss lowers balance, while realBalance stays at what was free before the move.
  expect(realBalance).toBe(free)
  expect(Number(balance)).toBeCloseTo(free + Number(crossProfitAndLoss), 6)
  move(btc, 0.94)
  // Only the position that loses is liquidated. The other one stays open, and the account keeps
  // some equity to cover it.
  expect(closed().map(({ symbol, closeType }) => [symbol, closeType])).toEqual([[btc, 2]])
  expect(positions().map(({ symbol }) => symbol)).toEqual([eth])
  expect(Number(account().equity)).toBeGreaterThan(0)
})

test('closes a position at its take-profit and stop-loss, by the mark price', () => {
  const { ask, refusal, order, move, closed, positions } = trader()
  order(eth, 'long')
  const mark = Number(positions()[0]?.currentPrice)
  // For a long, the stop-loss has to lie below the mark price and the take-profit above it.
  const set = { symbol: eth, positionDirection: '0', stopLossPrice: (mark * 0.99).toFixed(2) }
  // A take-profit at 98% of the mark price would be triggered at once, so the whole request is
  // refused.
  expect(
    refusal(contracts.setTpSl, { ...set, takeProfitPrice: (mark * 0.98).toFixed(2), takeProfitVolume: '1' }),
  ).toMatch(/already reached/)
  // Refused because a price without any size asks for less than the smallest order.
  expect(refusal(contracts.setTpSl, set)).toMatch(/smallest order/)
  ask(contracts.setTpSl, {
    ...set,
    stopLossVolume: '60',
    takeProfitPrice: (mark * 1.02).toFixed(2),
    takeProfitVolume: '100',
  })
  // Passes the stop-loss at 0.99, which closes 60 of the 100 contracts.
  move(eth, 0.985)
  expect(positions()[0]?.usdtBuyPosition).toBe(40)
  // 0.985 × 1.05 is about 1.034, which passes the take-profit at 1.02. It was set for 100
  // contracts but can close only the 40 that are left.
  move(eth, 1.05)
  expect(positions()).toEqual([])
  expect(closed().map(({ closePosition }) => closePosition)).toEqual([40, 60])
  expect(ask(contracts.current).content).toEqual([])
  // Take-profit and stop-loss orders keep the type SPOT_LIMIT after they are triggered, while the
  // opening order had no price and is a market order.
  expect(
    ask(contracts.history).content.map((order) => [order.profitLossDirection, order.type, order.status]),
  ).toEqual([
    [2, 'SPOT_LIMIT', 'ENTRUST_SUCCESS'],
    [1, 'SPOT_LIMIT', 'ENTRUST_SUCCESS'],
    [undefined, 'MARKET_PRICE', 'ENTRUST_SUCCESS'],
  ])
})

test('cancels the stop-loss of an order when its take-profit is reached', () => {
  const { ask, order, move, markets, positions } = trader()
  const last = markets.lastPrice('contract', eth) ?? 0
  // A short gains when the price falls, so its take-profit lies below the last price and its
  // stop-loss above.
  order(eth, 'short', { takeProfitPrice: (last * 0.98).toFixed(2), stopLossPrice: (last * 1.02).toFixed(2) })
  // The second order has no protection. Its 100 contracts must survive, which shows that a
  // take-profit closes only what its own order opened.
  order(eth, 'short')
  expect(ask(contracts.current).content.map(({ volume }) => volume)).toEqual([100, 100])
  move(eth, 0.97)
  // The take-profit was filled and the stop-loss went with it. Left behind, it could later close
  // contracts of the second order.
  expect(ask(contracts.current).content).toEqual([])
  expect(positions()[0]?.usdtSellPosition).toBe(100)
})

test('allows removing added margin only', () => {
  const { ask, refusal, order, positions, id, account } = trader()
  order(btc, 'long')
  const before = positions()[0]
  const change = { contractCoinId: id(btc), direction: 'BUY', principal: '12.3456' }
  ask(contracts.adjustMargin, { ...change, type: '0' })
  const after = positions()[0]
  expect(Number(after?.usdtBuyPrincipalAmount)).toBeCloseTo(
    Number(before?.usdtBuyPrincipalAmount) + 12.3456,
    8,
  )
  // Added margin counts apart from the initial margin, which is how the removable part is known.
  expect(after?.initUsdtBuyPrincipalAmount).toBe(before?.initUsdtBuyPrincipalAmount)
  // With more margin a long can bear a deeper fall, so its liquidation price drops.
  expect(Number(after?.buyForcePrice)).toBeLessThan(Number(before?.buyForcePrice))
  // Asks for 0.0001 more than was added, which would cut into the initial margin.
  expect(refusal(contracts.adjustMargin, { ...change, principal: '12.3457', type: '1' })).toMatch(
    /needs this/,
  )
  ask(contracts.adjustMargin, { ...change, type: '1' })
  // Taking out exactly what was added must restore the liquidation price without any rounding
  // difference.
  expect(positions()[0]?.buyForcePrice).toBe(before?.buyForcePrice)
  const all = String(Number(account().balance) + 0.0001)
  expect(refusal(contracts.adjustMargin, { ...change, principal: all, type: '0' })).toMatch(/balance/)
})

test('reverses a position with the same size', () => {
  const { ask, order, positions, id } = trader()
  order(btc, 'long')
  const preview = ask(contracts.previewReversal, { contractCoinId: id(btc), direction: '0' })
  expect(preview).toMatchObject({ direction: 'SELL', volume: 100, amount: 0.1, pattern: 'FIXED' })
  ask(contracts.reverse, { contractCoinId: id(btc), direction: '0' })
  expect(positions()[0]).toMatchObject({ usdtBuyPosition: 0, usdtSellPosition: 100 })
})

test.each([
  [btc, 20, 0.99],
  // The best price doesn't cover this many contracts.
  ['DOGE/USDT', 50, 0.5],
])('reverses as much of %s at %ix as an account without free money can pay for', (pair, leverage, min) => {
  const { ask, order, positions, id, account } = trader()
  const { price, shareNumber, openFee } = ask(contracts.start, { symbol: pair })
  // One contract costs its margin plus the opening fee. With a value of 100, 20x and a fee of
  // 0.0005, that is 5 + 0.05 = 5.05.
  const one = price * Number(shareNumber) * (1 / leverage + Number(openFee))
  const max = String(Math.floor(Number(account().balance) / one))
  order(pair, 'long', { volume: max, leverage: String(leverage) })
  const { volume } = ask(contracts.previewReversal, { contractCoinId: id(pair), direction: '0' })
  // Closing and opening again both cost fees, and nearly all the money is in the position, so the
  // new one has to be smaller.
  expect(Number(volume)).toBeLessThan(Number(max))
  ask(contracts.reverse, { contractCoinId: id(pair), direction: '0' })
  expect(positions()[0]?.usdtBuyPosition).toBe(0)
  // The last column is the share of the previewed volume that must be reached at least.
  expect(Number(positions()[0]?.usdtSellPosition)).toBeGreaterThan(Number(volume) * min)
})

test('takes more margin for a lower leverage, if the balance suffices', () => {
  const { ask, refusal, order, positions, id, account } = trader()
  order(btc, 'long', { volume: '1000' })
  const before = Number(account().balance)
  // Going from 20x to 15x raises the margin from 5% to about 6.7% of the value, and the difference
  // comes from the balance.
  ask(contracts.setLeverage, { contractCoinId: id(btc), leverage: '15', direction: '1' })
  const [position] = positions()
  expect(position?.usdtBuyLeverage).toBe(15)
  expect(position?.usdtBuyPrincipalAmount).toBe(position?.initUsdtBuyPrincipalAmount)
  expect(Number(account().balance)).toBeLessThan(before)
  // History keeps the old leverage.
  expect(ask(contracts.history).content).toMatchObject([{ leverage: 20 }])
  // At 2x the margin would be half the value of the position, more than this account has.
  expect(refusal(contracts.setLeverage, { contractCoinId: id(btc), leverage: '2' })).toMatch(/balance/)
  expect(refusal(contracts.setLeverage, { contractCoinId: id(btc), leverage: '126' })).toMatch(/leverage/)
  expect(refusal(contracts.setMarginMode, { contractCoinId: id(btc), targetPattern: '0' })).toMatch(/first/)
})

test('charges funding at 0:00, 8:00 and 16:00 in UTC+8', () => {
  const { order, clock, ledger, markets } = trader()
  order(btc, 'long')
  const hour = 3_600_000
  // Stops one millisecond before the next charge. Midnight in UTC+8 is 16:00 in UTC, so all three
  // times are whole multiples of eight hours since the epoch, and the remainder tells how far the
  // current period has run.
  clock.advance(8 * hour - (clock.now() % (8 * hour)) - 1)
  const fundings = () => ledger.bills(1).filter(({ kind }) => kind === 'funding')
  expect(fundings()).toEqual([])
  const rate = markets.fundingRate(btc) ?? 0
  clock.advance(1)
  // 100 contracts of 0.001 BTC each make 0.1 BTC. With a positive rate the long pays, hence the
  // minus below.
  const value = 0.1 * (markets.markPrice(btc) ?? 0)
  expect(fundings().map(({ amount }) => amount.toNumber())).toEqual([expect.closeTo(-value * rate, 7)])
  // Sixteen hours contain two more charges, which makes three with the first.
  clock.advance(16 * hour)
  expect(fundings()).toHaveLength(3)
})

test.each([
  ['TAO/USDT', 75, 'long'],
  ['ELON/USDT', 20, 'short'],
] as const)('keeps the largest possible position in %s at %ix open', (pair, leverage, side) => {
  const { order, clock, positions, ledger, ask } = trader()
  // Gives the member so much money that the largest order size is the limit and not the balance.
  ledger.move(outside.chains, contractFree(1), 'USDT', 1e9)
  const { maxShare } = ask(contracts.start, { symbol: pair })
  order(pair, side, { leverage: String(leverage), volume: String(maxShare) })
  // Liquidation gets a second to act. A position of the largest size must not be closed right
  // after it opens.
  clock.advance(1_000)
  expect(positions()).toHaveLength(1)
})

test('funds a position with a trial coupon, and pays out the profit only', () => {
  const { ask, refusal, order, coupons, id, account, positions, ledger, move } = trader()
  const coupon = coupons.grant(1, couponFor.trial, 7, 100)
  const price = ask(contracts.start, { symbol: btc }).price
  // The most contracts whose margin and opening fee fit into a coupon of 100. At a price of
  // 100,000 one costs 100 × 0.0505 = 5.05, so 19 fit.
  const volume = String(Math.floor(100 / (price * 0.001 * (1 / 20 + 0.0005))))
  const trial = { positionModel: '2', volume, couponNo: coupon.no }
  expect(refusal(contracts.open, { ...trial, couponNo: '', type: '0', contractCoinId: id(btc) })).toMatch(
    /coupon/,
  )
  order(btc, 'long', trial)
  // Trial positions appear only when their model is asked for.
  expect(positions()).toEqual([])
  const [held] = ask(contracts.positions, { positionModel: '2' })
  expect(held?.usdtBuyTrialPosition).toBe(Number(volume))
  // The coupon pays for everything, so the member's own money stays untouched.
  expect(account()).toMatchObject({ balance: 10_000, principalBalance: 0 })
  expect(Number(account().trialFeePosition)).toBeGreaterThan(90)
  expect(ask(activities.coupons).records.map(({ useFlag }) => useFlag)).toEqual([1])

  // It can't be reversed, and the attempt doesn't close it.
  const reversal = { contractCoinId: id(btc), direction: '0', positionModel: '2' }
  expect(refusal(contracts.reverse, reversal)).toMatch(/coupon/)

  move(btc, 1.02)
  const [gaining] = ask(contracts.positions, { positionModel: '2' })
  // The open profit is reported, but it isn't part of the equity before the position closes.
  expect(account()).toMatchObject({ equity: 10_000, totalProfitAndLoss: gaining?.usdtBuyProfitAndLoss })
  ask(contracts.closeAll, { contractCoinId: id(btc), type: '0', positionModel: '2' })
  const profit = Number(ask(contracts.positionHistory, { positionModel: '2' }).records[0]?.profitAndLoss)
  // The member receives most of the profit but not all of it, and nothing of the coupon's own
  // amount.
  expect(Number(account().balance)).toBeGreaterThan(10_000 + profit * 0.9)
  expect(Number(account().balance)).toBeLessThan(10_000 + profit)
  expect(ask(activities.coupons).records).toEqual([])
  expect(account().trialFeePosition).toBe(0)
  // Each transfer takes from one account what it gives to another, so the sum over the ledger has
  // to stay zero.
  expect(ledger.sums().USDT?.toNumber()).toBe(0)
})

test('pays fees with a coupon, and releases it when the order ends', () => {
  const { ask, order, coupons, account } = trader()
  const { no } = coupons.grant(1, couponFor.contractFees, 7, 1)
  const coupon = () => ask(activities.coupons).records[0]
  // A limit purchase at 1,000 is far below the market and stays open, which keeps the coupon
  // reserved.
  order(btc, 'long', { type: '1', entrustPrice: '1000', couponNo: no })
  expect(coupon()?.useFlag).toBe(1)
  ask(contracts.cancel, { entrustId: String(ask(contracts.current).content[0]?.id) })
  expect(coupon()?.useFlag).toBe(0)
  order(btc, 'long', { volume: '10', couponNo: no })
  const [paid] = ask(contracts.history).content
  // The coupon covers the whole opening fee, and the next check finds exactly that amount gone
  // from it.
  expect(paid?.deductionFee).toBe(paid?.openFee)
  expect(Number(coupon()?.remainCouponAmount)).toBeCloseTo(1 - Number(paid?.openFee), 8)
  expect(Number(account().equity)).toBeGreaterThan(9_999)
})
