/*
 * Follows orders through the member requests: market, limit and trigger orders, matching between
 * members, reserved contracts, limits, filters and messages. Each test builds its own exchange
 * with `trader`, moves the price and the clock by hand, and reads back orders, positions and
 * balance. Trades and triggers take effect as the clock advances, so a pushed price is followed by
 * `clock.advance` before the result is checked.
 */
import { contracts } from '@common/backend/contracts'
import { markets as market, topics } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { toDecimal } from '../../money/amounts'
import { contractFree, outside } from '../../money/ledgerAccounts'
import { openPosition } from './opening'
import { contractsForTests } from './testing'

const pair = 'BTC/USDT'

/**
 * Unless told otherwise, `buy` opens a long of 50 contracts with a limit at leverage 10, and
 * `sell` closes 50 contracts of a long. A limit order needs an `entrustPrice` from the test.
 */
function trader() {
  const setup = contractsForTests()
  const { ask, markets, id } = setup
  const contractCoinId = id(pair)
  const last = () => markets.lastPrice('contract', pair) ?? 0
  // One decimal keeps the price in a form that can be sent and later compared exactly.
  const atPart = (part: number) => (last() * part).toFixed(1)
  return {
    ...setup,
    last,
    atPart,
    contractCoinId,
    balance: () => Number(ask(wallets.swapWallet).balance),
    buy: (fields: Record<string, string>) =>
      ask(contracts.open, {
        type: '1',
        contractCoinId,
        leverage: '10',
        direction: '0',
        volume: '50',
        ...fields,
      }),
    sell: (fields: Record<string, string>) =>
      ask(contracts.close, { type: '1', contractCoinId, direction: '1', volume: '50', ...fields }),
    current: () => ask(contracts.current).content,
    history: () => ask(contracts.history).content,
    position: () => ask(contracts.positions)[0],
  }
}

test('takes margin and fee at opening, and returns margin and profit at closing', () => {
  const { ask, buy, sell, clock, contractCoinId, position, balance, history } = trader()
  buy({ type: '0', volume: '30', leverage: '20' })
  // A contract is 0.001 coins. At a price of 60,000, the 30 contracts would be worth 1,800, with a
  // margin of 90 and a fee of 0.9.
  const value = 30 * 0.001 * Number(position()?.usdtBuyPrice)
  expect(position()?.usdtBuyPrincipalAmount).toBeCloseTo(value / 20, 8)
  expect(balance()).toBeCloseTo(10_000 - value / 20 - value * 0.0005, 7)

  clock.advance(60_000)
  sell({ type: '0', volume: '10' })
  ask(contracts.closeAll, { contractCoinId, type: '0' })
  expect(ask(contracts.positions)).toEqual([])
  const { records } = ask(contracts.positionHistory)
  // The newest record comes first: `closeAll` took the remaining 20 contracts with type 1, after
  // the ordinary sale of 10 with type 0.
  expect(records.map(({ closeType, closePosition }) => [closeType, closePosition])).toEqual([
    [1, 20],
    [0, 10],
  ])
  // The margin has been returned in full, so only profit and fees may separate the balance from
  // the starting 10,000.
  const profit = records.reduce((sum, { profitAndLoss }) => sum + Number(profitAndLoss), 0)
  const fees = history().reduce((sum, { openFee, closeFee }) => sum + Number(openFee) + Number(closeFee), 0)
  expect(ask(wallets.swapWallet)).toMatchObject({ principalBalance: 0, frozenBalance: 0 })
  expect(balance()).toBeCloseTo(10_000 + profit - fees, 7)
})

test('holds the cost of a limit order, and fills it at its price', () => {
  const { ask, buy, clock, markets, current, history, position, balance, atPart } = trader()
  const entrustPrice = atPart(0.99)
  buy({ entrustPrice })
  buy({ entrustPrice: atPart(0.5) })
  expect(current().map(({ status }) => status)).toEqual(['ENTRUST_ING', 'ENTRUST_ING'])
  // 50 contracts are 0.05 coins, and leverage 10 makes the margin a tenth. Two orders are held, so
  // the balance is below what the first margin alone would leave.
  expect(balance()).toBeLessThan(10_000 - Number(entrustPrice) * 0.05 * 0.1)
  // The list is newest first, so this cancels the order at half the price. What stays held is the
  // margin and the fee of 0.0005 for the other.
  ask(contracts.cancel, { entrustId: String(current()[0]?.id) })
  expect(balance()).toBeCloseTo(10_000 - Number(entrustPrice) * 0.05 * (0.1 + 0.0005), 6)

  // The market falls past the limit of 0.99, yet the order must fill at its own price and not at
  // the lower one.
  markets.push(pair, 0.98, 5)
  clock.advance(10_000)
  expect(current()).toEqual([])
  expect(history().map(({ status, tradedPrice }) => [status, tradedPrice])).toEqual([
    ['ENTRUST_MANUAL_CANCEL', 0],
    ['ENTRUST_SUCCESS', Number(entrustPrice)],
  ])
  expect(position()?.usdtBuyPosition).toBe(50)
})

test('fills an order partly by trades at exactly its price', () => {
  const { ask, buy, clock, markets, current } = trader()
  // A partial fill needs a trade at exactly the order's price that is smaller than the order,
  // which not every attempt meets. Each turn cancels the old order and joins the best bid again,
  // up to 50 times.
  for (let turn = 0; turn < 50 && current()[0]?.status !== 'PARTLY'; turn++) {
    for (const { id } of current()) ask(contracts.cancel, { entrustId: String(id) })
    const best = markets.book('contract', pair)?.bid.items[0]?.price
    buy({ entrustPrice: String(best), volume: '1000', leverage: '100' })
    clock.advance(500)
  }
  const [order] = current()
  expect(order?.status).toBe('PARTLY')
  expect(Number(order?.tradedVolume)).toBeLessThan(1_000)
})

test('shows a waiting order in the book, where other members can take it', () => {
  const { ask, buy, ledger, markets, contractCoinId, position, current } = trader()
  const best = markets.book('contract', pair)?.bid.items[0]?.price ?? 0
  // One cent above the best bid puts the order at the top of the book, where a seller meets it
  // first.
  const price = Number((best + 0.01).toFixed(2))
  buy({ entrustPrice: String(price) })
  expect(ask(market.contractPlateMini, { symbol: pair }).bid.items[0]).toEqual({ price, amount: 0.05 })

  // The second member starts without enough money, so it is moved in before the sale. Selling 20
  // contracts then takes part of the waiting 50 at the maker's price, and both positions show it.
  ledger.move(outside.chains, contractFree(2), 'USDT', 1_000)
  const sale = { type: '0', contractCoinId, leverage: '10', direction: '1', volume: '20' }
  ask(contracts.open, sale, 2)
  expect(ask(contracts.positions, {}, 2)[0]?.usdtSellPrice).toBe(price)
  expect(position()).toMatchObject({ usdtBuyPosition: 20, usdtBuyPrice: price })
  expect(current()[0]).toMatchObject({ status: 'PARTLY', tradedVolume: 20 })
})

test('turns a trigger order into an ordinary one at its trigger price', () => {
  const { buy, clock, markets, current, atPart, position } = trader()
  const triggerPrice = atPart(1.01)
  // The limit of 1.005 lies below the trigger of 1.01, so once triggered the buy order waits in
  // the book instead of filling at once. The later fall to 0.97 then fills it.
  buy({ type: '2', triggerPrice, entrustPrice: atPart(1.005) })
  expect(current()[0]).toMatchObject({ type: 'SPOT_LIMIT', profitLossDirection: 3, status: 'ENTRUST_ING' })
  // Time alone must not trigger the order while the price is short of the trigger.
  clock.advance(1_000)
  expect(current()).toHaveLength(1)
  markets.push(pair, 1.02, 5)
  clock.advance(10_000)
  expect(current()[0]).toMatchObject({ type: 'LIMIT_PRICE', status: 'ENTRUST_ING' })
  markets.push(pair, 0.97, 5)
  clock.advance(10_000)
  expect(current()).toEqual([])
  expect(position()?.usdtBuyPosition).toBe(50)
})

// The stop is at 0.99 of the price. A limit at 0.98 of the stop is about 0.970, low enough to sell
// when triggered, so nothing is left. A limit equal to the stop is above the falling market and
// keeps waiting.
test.each([
  [0.98, 0],
  [1, 1],
])(
  'leaves the right orders open in a falling market: limit at %d of the stop price, %i left',
  (room, left) => {
    const { buy, sell, clock, markets, current, last } = trader()
    buy({ type: '0' })
    const stop = last() * 0.99
    sell({ type: '2', triggerPrice: stop.toFixed(1), entrustPrice: (stop * room).toFixed(1) })
    markets.push(pair, 0.97, 5)
    clock.advance(10_000)
    expect(current()).toHaveLength(left)
  },
)

test('reserves contracts for closing orders, and cancels those with the position', () => {
  const { ask, refusal, buy, sell, atPart, current, position, contractCoinId } = trader()
  buy({ type: '0' })
  // The waiting sale takes 30 of the 50 contracts, so 20 are free and a further sale of 21 is one
  // too many.
  sell({ entrustPrice: atPart(1.1), volume: '30' })
  expect(position()).toMatchObject({ usdtBuyPosition: 20, usdtFrozenBuyPosition: 30 })
  const more = { type: '0', contractCoinId, direction: '1', volume: '21' }
  expect(refusal(contracts.close, more)).toMatch(/fewer contracts/)
  // Closing the position also ends the waiting sale, which would have nothing left to close.
  ask(contracts.closeAll, { contractCoinId, type: '0' })
  expect([current(), ask(contracts.positions)]).toEqual([[], []])
  expect(refusal(contracts.close, more)).toMatch(/already closed/)
})

test('refuses an order above the leverage limit with the maximum that fits', () => {
  const { contractMarket, buy, position } = trader()
  const contract = contractMarket.contract(pair)
  if (!contract) throw new Error('not listed')
  // Calls `openPosition` directly to see the whole refusal, including its code and data.
  const order = (contracts: number) =>
    openPosition(contractMarket, {
      member: 1,
      isTrial: false,
      contract,
      isLong: true,
      leverage: 125,
      size: { volume: toDecimal(contracts) },
    })
  // An existing position makes the offered maximum smaller than `maxShare`, which shows that held
  // contracts are counted.
  buy({ type: '0', leverage: '125' })
  expect(order(contract.maxShare)).toMatchObject({
    code: 10101,
    data: { remainVolume: contract.maxShare - Number(position()?.usdtBuyPosition) },
  })
})

test('filters orders by time, pair and status', () => {
  const { ask, buy, clock, id, contractCoinId, current } = trader()
  // Order 1 is placed at the start and cancelled after 120 seconds; orders 2 and 3 fill after 60.
  // The volumes serve as names.
  const begun = clock.now()
  buy({ entrustPrice: '1000', volume: '1' })
  clock.advance(60_000)
  buy({ type: '0', volume: '2' })
  buy({ type: '0', volume: '3', contractCoinId: id('ETH/USDT') })
  clock.advance(60_000)
  ask(contracts.cancel, { entrustId: String(current()[0]?.id) })
  const found = (fields: Record<string, string>) =>
    ask(contracts.history, fields).content.map(({ volume }) => volume)
  expect(found({})).toEqual([3, 2, 1])
  // Sorting by completion puts order 1 first, as its cancellation is the latest event. Orders 3
  // and 2 share a time, so the higher id leads.
  expect(found({ orderBy: '1' })).toEqual([1, 3, 2])
  // Hiding cancelled orders removes 1, and the pair removes 3.
  expect(found({ hideCancel: '1', contractCoinId })).toEqual([2])
  expect(found({ startTime: String(begun), endTime: String(begun + 30_000) })).toEqual([1])
  // A day ends with the last millisecond of 23:59:59.
  expect(found({ endTime: String(begun - 999) })).toEqual([1])
  // Order 1 was placed before this start time and is found only because its completion time is
  // compared.
  expect(found({ startTime: String(begun + 90_000), orderBy: '1' })).toEqual([1])
  expect(found({ pageNo: '2', pageSize: '2' })).toEqual([1])
  expect(found({ positionModel: '2' })).toEqual([])
})

test('sends one message for simultaneous changes', () => {
  const { buy, clock, connect } = trader()
  const socket = connect('/swap/swap-ws/17/abcdEFG8/websocket')
  // Each STOMP frame has a command, headers, an empty line and a closing null character.
  socket.say('CONNECT\n\n\0', `SUBSCRIBE\nid:1\ndestination:${topics.contractOrderChanged(1)}\n\n\0`)
  // Takes what has arrived so far, so that only messages caused by the purchase are counted.
  socket.read()
  buy({ type: '0' })
  // Advancing by zero lets work due at this moment run without letting time pass. The purchase
  // changes the order more than once, but one empty body is expected.
  clock.advance(0)
  expect(socket.bodies()).toEqual([{}])
})
