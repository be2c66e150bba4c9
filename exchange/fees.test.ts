import { markets } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import type { ContractSymbol } from '@common/records/markets'
import type { CoinNetwork } from '@common/records/wallets'
import { afterAll, expect, test } from 'vitest'
import { spotFeeRate } from './markets/terms'
import { readArticle } from './platform/help'
import { exchangeForTests } from './testing'

const { exchange, ask } = await exchangeForTests()
afterAll(() => exchange.stop())

test('states the actual fees in the help article', async () => {
  const { content = '' } = (await readArticle('123', 'en')) ?? {}
  expect(content).toContain(`Spot trading: ${spotFeeRate * 100}% of what you receive`)

  const coins = (await ask(wallets.withdrawCoinList, {})).data as { coinextList: CoinNetwork[] }
  const tron = coins.coinextList.find(
    (network) => network.coinName === 'Tether' && network.protocol === 'TRC20',
  )
  expect(content).toContain(
    `${Number(tron?.withdrawFee) * 100}%, but at least ${tron?.minWithdrawFee}\u00a0USDT`,
  )

  const contract = (await ask(markets.contractSymbolInfo, {
    symbol: 'BTC/USDT',
  })) as unknown as ContractSymbol
  expect(content).toContain(`Futures: ${Number(contract.openFee) * 100}% of the value`)
})
