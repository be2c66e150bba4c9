import { contracts } from '@common/backend/contracts'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { contractsForTests } from './testing'

test('a position opens at the market with its margin and its fee, and gives both back but for what they cost', () => {
  const { ask, id, clock } = contractsForTests()
  const contractCoinId = id('BTC/USDT')
  ask(contracts.open, { type: '0', contractCoinId, leverage: '20', direction: '0', volume: '30' })
  const [opened] = ask(contracts.positions)
  const value = 30 * 0.001 * Number(opened?.usdtBuyPrice)
  expect(opened?.usdtBuyPrincipalAmount).toBeCloseTo(value / 20, 8)
  expect(ask(wallets.swapWallet).balance).toBeCloseTo(10_000 - value / 20 - value * 0.0005, 7)

  clock.turn(60_000)
  ask(contracts.close, { type: '0', contractCoinId, direction: '1', volume: '10' })
  ask(contracts.closeAll, { contractCoinId, type: '0' })
  expect(ask(contracts.positions)).toEqual([])
  const { records } = ask(contracts.positionHistory)
  expect(records.map(({ closeType, closePosition }) => [closeType, closePosition])).toEqual([
    [1, 20],
    [0, 10],
  ])
  const profit = records.reduce((sum, { profitAndLoss }) => sum + Number(profitAndLoss), 0)
  const fees = ask(contracts.history).content.reduce(
    (sum, { openFee, closeFee }) => sum + Number(openFee) + Number(closeFee),
    0,
  )
  expect(ask(wallets.swapWallet)).toMatchObject({ principalBalance: 0, frozenBalance: 0 })
  expect(ask(wallets.swapWallet).balance).toBeCloseTo(10_000 + profit - fees, 7)
})
