import { expect, test } from 'vitest'
import { parseRewards } from './rewards'

test('splits the promised total into steps', () => {
  const bonuses = {
    registerBonus: 0.1,
    kycBonus: 0,
    rechargeBonus: 30,
    spotTradeBonus: 0.1,
    swapTradeBonus: 0.2,
  }
  const { total, steps } = parseRewards({ ...bonuses, maxTotalBonus: '30.4 USDT', coinUnit: 'USDT' })
  expect(total).toBe('30.4 USDT')
  expect(steps).toEqual([
    { name: 'registerBonus', amount: 0.1 },
    { name: 'rechargeBonus', amount: 30 },
    { name: 'tradeBonus', amount: 0.3 },
  ])
})
