// @vitest-environment node
import { contracts } from '@common/backend/contracts'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { ContractOrder, PositionHistory, PositionWallet } from '@common/records/orders'
import type { Page } from '@common/records/wallets'
import { seededRandom } from '../../core/random'
import { exchangeForTests } from '../../testing'

/**
 * Both tests share this one exchange, so the hours the first test adds to the clock have already
 * passed when the second runs. The fixed seed makes the random numbers repeat from run to run.
 */
let setup: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (setup = await exchangeForTests({ random: seededRandom(7) })))
afterAll(() => setup.exchange.stop())

test('seeds open positions and a history, and liquidates when the price is pushed', async () => {
  const { ask, clock, exchange } = setup
  const anna = await setup.logIn()
  const positions = async () => (await ask(contracts.positions, {}, anna)).data as PositionWallet[]
  const held = await positions()
  // Newest comes first: the short SOL position was seeded after the long ETH one, so index 1 is
  // the long.
  expect(held.map((position) => [position.usdtBuyPosition !== 0, position.usdtSellPosition !== 0])).toEqual([
    [false, true],
    [true, false],
  ])
  const open = (await ask(contracts.current, {}, anna)) as unknown as Page<ContractOrder>
  expect(open.content).toMatchObject([{ type: 'LIMIT_PRICE', status: 'ENTRUST_ING' }])
  const closed = async () =>
    ((await ask(contracts.positionHistory, {}, anna)).data as { records: PositionHistory[] }).records
  const times = (await closed()).map(({ closeTime }) => closeTime)
  // The seeded BTC long is closed in two halves and gives two records; the XRP short and the DOGE
  // long add one each.
  expect(times).toHaveLength(4)
  expect(times).toEqual(times.toSorted((a, b) => b - a))
  expect(Math.max(...times)).toBeLessThan(clock.now())

  // The long loses when the price falls, hence the negative push.
  exchange.faults.movePrice(held[1]?.symbol ?? '', -20)
  clock.advance(10_000)
  expect(await positions()).toHaveLength(1)
  // Close type 2 marks a liquidation, and the newest record is at index 0.
  expect((await closed())[0]).toMatchObject({ closeType: 2, symbol: held[1]?.symbol })
})

test("refuses a guest's choice of unit without a session error", async () => {
  // Code 1 is an ordinary refusal.
  expect((await setup.ask(contracts.setUnit, { unitType: 2 })).code).toBe(1)
  const anna = await setup.logIn()
  expect((await setup.ask(contracts.setUnit, { unitType: 2 }, anna)).code).toBe(0)
  const [position] = (await setup.ask(contracts.positions, {}, anna)).data as PositionWallet[]
  expect(position?.unitType).toBe(2)
})
