/*
 * Adds up what a member still owns in the spot and futures wallets, per unit, and writes it as one
 * line of text. Both wallets are loaded at the same time.
 */
import { dataOf } from '@common/async/outcome'
import { wallets } from '@common/backend/wallets'
import { call } from '@common/runtime/runtime'
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'

/** The assets in the account, as text: "10 USDT, 30 DOGE". */
export async function leftBehind(): Promise<string> {
  const [spot = [], futures] = await Promise.all([
    dataOf(call(wallets.assets)),
    dataOf(call(wallets.swapWallet)),
  ])
  const owned = new Map<string, ReturnType<typeof toDecimalOrZero>>()
  // Sums by unit: a balance of 10 USDT, 5 frozen and 20 of futures equity end as one entry of 35.
  const add = (unit: string, amount: unknown) =>
    owned.set(unit, toDecimalOrZero(amount).plus(owned.get(unit) ?? 0))
  for (const { coin, balance, frozenBalance } of spot) {
    add(coin.unit, balance)
    add(coin.unit, frozenBalance)
  }
  if (futures) add(futures.coinUnit || 'USDT', futures.equity)
  // Units that add up to zero or less are left out, so an empty text means that nothing was found.
  return [...owned]
    .filter(([, amount]) => amount.greaterThan(0))
    .map(([unit, amount]) => `${formatDecimal(amount)} ${unit}`)
    .join(', ')
}
