/*
 * Provides position records for tests and a way to run a sheet composable inside a mounted screen.
 * `positionRecord` returns a complete record in which top-level fields can be replaced, and the
 * fields of `short` can be spread over it. `createSheetOpener` mounts one screen and returns a
 * function that opens a new popup for each call and hands back what the composable returned.
 */
import type { PositionWallet } from '@common/records/orders'
import { createPopup, startScreen } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, vi } from 'vitest'
import { formatPosition, type PositionEntry } from './position'

/** By default a long of 5 contracts at 200 with isolated margin. */
export const positionRecord = (fields: Partial<PositionWallet> = {}): PositionWallet => ({
  id: 1,
  symbol: 'BTC/USDT',
  contractId: 7,
  usdtPattern: 'FIXED',
  unitType: 2,
  usdtShareNumber: 0.01,
  currentPrice: 400,
  usdtBuyPosition: 5,
  usdtFrozenBuyPosition: 0,
  usdtBuyAmount: 0.05,
  usdtFrozenBuyAmount: 0,
  usdtBuyPrice: 200,
  usdtBuyProfitAndLoss: 10,
  usdtBuyPrincipalAmount: 50,
  initUsdtBuyPrincipalAmount: 100,
  usdtBuyLeverage: 10,
  usdtBuyTrialPosition: 0,
  buyForcePrice: 100,
  lastOpenBuyTime: 1,
  buyIndicatorLight: 0,
  usdtSellPosition: 0,
  usdtFrozenSellPosition: 0,
  usdtSellAmount: 0,
  usdtFrozenSellAmount: 0,
  usdtSellPrice: 0,
  usdtSellProfitAndLoss: 0,
  usdtSellPrincipalAmount: 0,
  initUsdtSellPrincipalAmount: 0,
  usdtSellLeverage: 10,
  usdtSellTrialPosition: 0,
  sellForcePrice: 0,
  lastOpenSellTime: 0,
  sellIndicatorLight: 0,
  contractCoin: {
    coinSymbol: 'BTC',
    baseSymbol: 'USDT',
    coinScale: 4,
    baseCoinScale: 2,
    priceScale: 1,
    maintenanceMarginRate: 0.005,
    buyMaintenanceMarginRate: 0.005,
    sellMaintenanceMarginRate: 0.005,
  },
  ...fields,
})

/**
 * Adds a short beside the default long. Its 3 contracts and 2 frozen ones make 5, or 0.05 BTC at
 * 0.01 BTC each.
 */
export const short = {
  usdtSellPosition: 3,
  usdtFrozenSellPosition: 2,
  usdtSellAmount: 0.03,
  usdtFrozenSellAmount: 0.02,
  usdtSellPrice: 300,
  usdtSellProfitAndLoss: -5,
  usdtSellPrincipalAmount: 20,
  initUsdtSellPrincipalAmount: 20,
  lastOpenSellTime: 2,
} satisfies Partial<PositionWallet>

export async function createSheetOpener<Parts>(use: (opened: PositionEntry) => Parts) {
  const sheets: Parts[] = []
  // Shared with `setup`, which reads it when the page is created, so wait for one sheet before
  // opening the next.
  let opened: PositionEntry | undefined
  const setup = () => {
    // Called during setup, so that watchers and lifecycle hooks of the composable belong to the
    // popup page.
    if (opened) sheets.push(use(opened))
    return () => null
  }
  await startScreen({
    pages: {
      '/home': async () => ({ default: { render: () => null } }),
      '/sheet': async () => ({ default: { setup } }),
    },
    tabs: [],
  })
  const screen = mount(Screen)
  // Registers with the running test, so the opener has to be created inside one.
  onTestFinished(() => screen.unmount())

  return async (fields?: Partial<PositionWallet>): Promise<Parts> => {
    const index = sheets.length
    ;[opened] = formatPosition(positionRecord(fields), undefined, 1)
    createPopup('/sheet').show()
    // The page is loaded asynchronously. Its setup adds one element, which lands at the index
    // taken before the popup was shown.
    await vi.waitFor(() => expect(sheets).toHaveLength(index + 1))
    return sheets[index] as Parts
  }
}
