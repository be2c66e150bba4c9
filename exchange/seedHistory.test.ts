// @vitest-environment node
import { wallets } from '@common/backend/wallets'
import { accounts, type BillRecord, type SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { exchangeForTests } from './testing'
import { toDecimal, zero } from './money/amounts'

test('seeds balances that match the bills', async () => {
  const { logIn, ask, exchange } = await exchangeForTests()
  const anna = await logIn()
  // The page has to be large enough for all seeded bills, or the sums below would fall short.
  const { content } = (await ask(wallets.billList, { pageSize: 1000 }, anna)).data as {
    content: BillRecord[]
  }
  const owned = (await ask(wallets.assets, {}, anna)).data as SpotWallet[]
  const billed = (coin: string) =>
    content
      .filter(({ coinUnit, tradeType }) => coinUnit === coin && tradeType === accounts.spot)
      .reduce((sum, { amount }) => sum.plus(amount), zero)
  const coins = owned.filter(({ balance }) => Number(balance) > 0)
  // Keeps the loop from passing with little or nothing to compare.
  expect(coins.length).toBeGreaterThan(5)
  // Coins frozen by an open order still belong to the member, and no bill has taken them away.
  // Free and frozen coins must therefore be added before comparing.
  for (const { coinId, balance, frozenBalance } of coins)
    expect(toDecimal(balance).plus(frozenBalance).toFixed(), coinId).toBe(billed(coinId).toFixed())
  await exchange.stop()
})
